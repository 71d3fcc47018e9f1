/*
 * This code decides whether one concept's picture may be offered as a wrong answer beside another
 * concept's word. It draws on a one-way table, looked up by the target, and on a list of pairs
 * that count in both directions. The one-way table makes the order of arguments matter: for the
 * word of object_cup the picture of food_water is ruled out, but for the word of food_water the
 * cup's picture is not. The stricter check adds a rule for colours and qualities and then relies
 * on the looser one. Names in the tables are plain strings, so a misspelt one simply has no
 * effect.
 */
import type { Concept } from "./types";

/**
 * Whose pictures a word may also name: "water" fits the picture of somebody drinking it. The keys are words' concepts
 * or whole categories, the values concepts and categories whose pictures must not stand beside them.
 */
const ALSO_SHOWN_BY: Readonly<Record<string, string>> = {
  // Whole categories: people in pictures always do and feel something.
  body_part: "emotion action social sport",
  action: "emotion social sport body_part",
  emotion: "action social sport body_part place_bus_stop place_restaurant place_home furniture_mirror",
  social:
    "action emotion sport body_part adj_tall adj_short_height place_home place_restaurant place_bus_stop place_school place_beach nature_shadow electronics_vr_headset furniture_mirror place_playground place_library place_cinema",
  sport: "action emotion",
  clothing: "furniture_wardrobe furniture_coat_rack furniture_shoe_cabinet action social sport",
  vegetable: "appliance_refrigerator place_supermarket",
  fruit: "appliance_refrigerator appliance_juicer place_supermarket",
  food: "appliance_refrigerator place_restaurant place_supermarket",

  fruit_apple: "adj_many adj_few",
  fruit_orange: "food_juice color_orange",
  fruit_strawberry: "food_tanghulu food_cake",
  fruit_cherry: "food_tanghulu food_cake",

  animal_cat: "adj_fat adj_slim",
  animal_bird: "animal_chicken animal_duck animal_owl animal_peacock animal_flamingo animal_penguin",
  animal_chicken: "food_chicken_leg food_roast_duck appliance_oven place_farm",
  animal_duck: "food_roast_duck",
  animal_cow: "place_farm food_milk",
  animal_sheep: "place_farm",
  animal_rabbit: "adj_fast adj_slow",
  animal_turtle: "adj_fast adj_slow",
  animal_elephant: "place_zoo",
  animal_giraffe: "place_zoo",
  animal_dolphin: "nature_ocean",

  furniture_bed:
    "action_sleep emotion_sick place_bedroom furniture_crib furniture_bunk_bed furniture_hammock furniture_bedside_cabinet",
  furniture_chair:
    "action_sit action_stand furniture_stool furniture_rocking_chair furniture_sofa furniture_desk place_park place_restaurant place_cinema emotion_tired",
  furniture_stool: "furniture_chair",
  furniture_table:
    "furniture_desk furniture_coffee_table furniture_dressing_table action_eat action_write action_search place_restaurant appliance_lamp",
  furniture_desk: "furniture_table furniture_dressing_table action_write",
  furniture_coffee_table: "furniture_table",
  furniture_bookshelf: "place_library",
  furniture_mirror: "furniture_dressing_table social_barber",
  furniture_wardrobe: "furniture_shoe_cabinet",
  furniture_bedside_cabinet: "place_bedroom",
  furniture_tv_cabinet: "appliance_television",
  furniture_hammock: "nature_tree",

  appliance_television: "furniture_tv_cabinet electronics_computer",
  appliance_lamp: "furniture_desk furniture_bedside_cabinet place_bedroom",
  appliance_fan: "appliance_air_conditioner",
  appliance_air_conditioner: "appliance_fan",
  appliance_refrigerator: "place_kitchen",
  appliance_range_hood: "place_kitchen action_cook",
  appliance_oven: "place_kitchen appliance_microwave appliance_toaster",
  appliance_microwave: "appliance_oven",
  appliance_water_heater: "action_bathe",
  appliance_vacuum_cleaner: "appliance_robot_vacuum",

  object_cup:
    "food_water food_milk food_tea food_coffee food_juice food_soda food_soy_milk action_drink appliance_coffee_machine adj_hot adj_cold adj_full adj_empty object_toothbrush",
  object_bowl:
    "food_rice food_noodles food_congee food_soup food_soy_milk food_tangyuan action_eat appliance_rice_cooker appliance_microwave emotion_hungry",
  object_plate:
    "food_dumpling food_spring_roll food_roast_duck food_biscuit food_sandwich food_cake food_mooncake food_preserved_egg food_sushi",
  object_spoon: "food_soup food_congee food_tangyuan food_soy_milk action_eat",
  object_chopsticks: "food_noodles action_eat",
  object_key: "action_open_door action_search",
  object_book:
    "action_read action_write furniture_bookshelf furniture_desk place_library adj_thick adj_thin social_student furniture_bedside_cabinet",
  object_pencil: "action_write",
  object_toothbrush: "action_brush_teeth",
  object_towel: "adj_wet adj_dry action_bathe",
  object_glasses:
    "electronics_vr_headset social_grandmother social_grandfather social action_read emotion_worried action_think",
  object_watch: "object_alarm_clock",
  object_alarm_clock: "object_watch emotion_worried furniture_bedside_cabinet",
  object_pillow: "furniture_bed furniture_sofa action_sleep place_bedroom",
  object_soap: "action_wash",
  object_tissue: "action_sneeze",
  object_kettle: "food_tea furniture_coffee_table",
  object_umbrella: "weather_rainy weather_typhoon place_beach",
  object_comb: "social_barber furniture_dressing_table",
  object_scissors: "social_barber",
  object_bag: "action_help social_student place_supermarket object_suitcase",
  object_broom: "action_sweep",
  object_candle: "food_cake nature_fire",
  object_suitcase: "object_bag",
  object_ladder: "furniture_bunk_bed vehicle_fire_engine",
  object_vase: "nature_flower",
  object_fire_extinguisher: "social_firefighter",

  electronics_phone:
    "electronics_telephone electronics_charger electronics_tablet action_call action_take_photo",
  electronics_telephone: "electronics_phone electronics_charger action_call",
  electronics_computer: "electronics_keyboard electronics_mouse electronics_tablet appliance_television",
  electronics_keyboard: "electronics_computer",
  electronics_mouse: "electronics_computer",
  electronics_camera: "action_take_photo",
  electronics_headphones: "electronics_vr_headset action_listen",
  electronics_microphone: "action_sing",
  electronics_speaker: "electronics_radio",
  electronics_printer: "electronics_3d_printer",
  electronics_tablet: "electronics_phone",
  electronics_charger: "electronics_phone",

  body_eye: "action_look object_glasses",
  body_hair: "social_barber object_comb",
  body_hand: "body_finger",
  body_finger: "body_hand",
  body_head: "electronics_vr_headset adj_tall adj_short_height",
  body_mouth: "body_tongue body_tooth",
  body_nose: "animal_elephant",
  body_ear: "animal_rabbit animal_elephant",

  action_drink: "food_water emotion_thirsty",
  action_sleep: "furniture_bed place_bedroom furniture_hammock furniture_crib",
  action_eat: "place_restaurant food_rice animal_panda food object_chopsticks",
  action_sit:
    "furniture_chair place_cinema place_restaurant place_park electronics_vr_headset furniture_sofa",
  action_stand:
    "place_bus_stop place_restaurant adj_tall adj_short_height nature_shadow electronics_vr_headset",
  action_walk: "place_restaurant place_bus_stop adj_tall adj_short_height nature_shadow",
  action_wash: "place_toilet object_soap",
  action_bathe: "appliance_water_heater",
  action_read: "place_library object_book furniture_bookshelf",
  action_look: "electronics_vr_headset object_glasses",
  action_listen: "electronics_headphones electronics_radio body_ear",
  action_call: "electronics_phone electronics_telephone",
  action_cook: "place_kitchen place_home appliance food_rice",
  action_sweep: "object_broom appliance_robot_vacuum",
  action_queue: "place_bus_stop",
  action_jump: "action_dance",
  action_dance: "action_jump",
  action_write: "object_pencil furniture_desk",
  action_brush_teeth: "object_toothbrush",
  action_dress: "clothing",

  place_home: "place_kitchen place_bedroom furniture_sofa",
  place_toilet: "appliance_water_heater action_wash",
  place_kitchen: "action_cook appliance_range_hood",
  place_bedroom: "furniture_bed action_sleep",
  place_park: "nature_tree nature_flower nature_grass weather_sunny place_playground nature_river",
  place_beach: "nature_ocean",
  place_library: "furniture_bookshelf action_read",
  place_restaurant: "action_eat",
  place_zoo: "place_farm",
  place_farm: "vehicle_tractor social_farmer",
  place_bus_stop: "vehicle_bus",
  place_gas_station: "vehicle_car",

  food_rice: "appliance_rice_cooker action_eat food_congee emotion_hungry",
  food_congee: "food_rice",
  food_egg: "food_preserved_egg food_egg_tart",
  food_bread: "appliance_toaster food_sandwich food_hamburger",
  food_hamburger: "food_sandwich",
  food_sandwich: "food_hamburger",
  food_steamed_bun: "food_dumpling",
  food_noodles: "action_eat emotion_hungry",
  food_water:
    "action_drink action_wash action_water_flowers appliance_water_dispenser nature_river nature_ocean weather_rainy emotion_thirsty adj_full adj_cold adj_hot object_kettle sport_swimming vehicle_ship",
  food_tea: "furniture_coffee_table object_kettle adj_hot food_coffee",
  food_coffee: "appliance_coffee_machine adj_hot adj_cold food_tea",
  food_juice: "appliance_juicer adj_cold food_soda",
  food_soup: "food_noodles food_congee food_tangyuan",
  food_chicken_leg: "appliance_oven food_roast_duck",
  food_roast_duck: "appliance_oven food_chicken_leg",

  vehicle_car: "vehicle_taxi place_gas_station weather_hail social_driver",
  vehicle_taxi: "vehicle_car",
  vehicle_bus: "place_bus_stop",
  vehicle_bicycle: "sport_cycling vehicle_motorcycle",
  vehicle_train: "vehicle_subway",
  vehicle_subway: "vehicle_train",
  vehicle_truck: "vehicle_fire_engine vehicle_tractor",
  vehicle_airplane: "electronics_drone vehicle_helicopter",
  vehicle_helicopter: "electronics_drone",
  vehicle_tractor: "place_farm",
  vehicle_ship: "sport_rowing",

  sport_football: "adj_big adj_small",
  sport_cycling: "vehicle_bicycle",
  sport_swimming: "sport_diving",
  sport_diving: "sport_swimming",
  sport_running: "sport_football",
  sport_hiking: "nature_mountain",

  nature_sun:
    "weather_sunny nature_sunset appliance_television electronics_computer emotion_relaxed emotion_thirsty nature_shadow place_beach action_dress",
  nature_moon: "nature_star action_sleep emotion_sleepy",
  nature_star: "nature_moon",
  nature_tree:
    "nature_willow nature_bamboo place_park weather_wind weather_typhoon furniture_hammock place_zoo",
  nature_flower:
    "nature_rose nature_lotus nature_cherry_blossom nature_dandelion object_vase action_water_flowers emotion_grateful place_park weather_sunny",
  nature_grass: "place weather_sunny sport_golf nature_bamboo nature_river furniture_hammock",
  nature_mountain:
    "sport_hiking nature_sunset weather_rainbow appliance_television electronics_computer electronics_projector electronics_printer",
  nature_river: "nature_ocean place_beach vehicle_ship sport_rowing",
  nature_ocean: "place_beach vehicle_ship sport_surfing sport_rowing animal_dolphin",
  nature_fire: "object_candle social_firefighter object_fire_extinguisher appliance_range_hood food_cake",
  nature_leaf:
    "fruit vegetable object_magnifier nature_tree nature_bamboo nature_grass nature_rose nature_lotus object_bag",
  nature_stone: "adj_heavy adj_light",
  nature_bamboo: "animal_panda vegetable_bamboo_shoot",
  nature_sunset: "nature_sun nature_ocean",

  emotion_sick: "emotion_pain furniture_bed",
  emotion_tired: "emotion_sleepy furniture_hammock",
  emotion_bored: "emotion_lonely emotion_relaxed",
  emotion_lonely: "emotion_bored emotion_relaxed place_park",
  emotion_relaxed: "place_beach furniture_hammock furniture_rocking_chair",
  emotion_happy: "emotion_excited emotion_love place_home place_playground",
  emotion_touched: "emotion_excited",
  emotion_excited: "emotion_touched",
  emotion_hungry: "emotion_thirsty",

  social_baby: "furniture_crib",
  social_father: "place_home",
  social_mother: "place_home",
  social_student: "place_school",
  social_teacher: "place_school",
  social_farmer: "place_farm",

  clothing_clothes:
    "clothing adj_clean adj_dirty action_hang_clothes appliance_iron appliance_washing_machine",
  clothing_shoes: "clothing_slippers clothing_boots furniture_shoe_cabinet adj_new adj_old",
  clothing_coat: "clothing_down_jacket clothing_sweater",

  weather_sunny: "sport place vehicle nature_sun nature_sunset nature_grass nature_mountain",
  weather_rainy: "object_umbrella weather_typhoon",
  weather_wind: "weather_typhoon appliance_fan appliance_air_conditioner appliance_hair_dryer",
  weather_typhoon: "weather_wind weather_rainy sport_surfing nature_ocean",
  weather_cloud: "weather_rainy weather_lightning weather_snowy vehicle_airplane place",

  adj_big: "adj_tall adj_fat",
  adj_small: "adj_short_height adj_slim",
  adj_many: "adj_full",
  adj_few: "adj_empty",
  adj_hot:
    "food appliance vegetable_chili nature_sun nature_fire nature_sunset object_kettle object_candle weather_sunny action place_beach place_kitchen place_restaurant clothing_down_jacket clothing_scarf",
  adj_cold:
    "food appliance sport weather clothing animal_penguin emotion place_beach nature_moon nature_ocean nature_river",
  adj_fast: "vehicle sport animal action weather_wind weather_lightning electronics_drone",
  adj_slow: "animal vehicle action sport_tai_chi social_grandfather social_grandmother weather_fog",
  adj_heavy:
    "sport vehicle appliance furniture animal_elephant object_suitcase nature_mountain nature_stone action",
  adj_dirty:
    "clothing_socks clothing_boots animal_pig place_toilet object_broom vegetable_potato nature_stone action",
  adj_clean:
    "clothing object_soap object_towel object_tissue object_plate appliance place_toilet action body_tooth",
  adj_wet:
    "sport appliance nature_river nature_ocean nature_lotus vehicle_ship place_beach weather animal_fish animal_dolphin animal_frog animal_duck animal_penguin object_towel object_umbrella food_water food_soup action",
};

/** Pairs that look alike at a glance, or sound alike in one of the languages. */
const EASILY_CONFUSED: readonly (readonly [string, string])[] = [
  ["animal_dog", "number_nine"],
  ["animal_deer", "number_six"],
  ["clothing_clothes", "number_three"],
  ["food_congee", "nature_bamboo"],
  ["nature_tree", "object_book"],
  ["object_bowl", "adj_curved"],
  ["object_glasses", "body_eye"],
  ["body_hand", "adj_slim"],
  ["body_mouth", "adj_thick"],
  ["clothing_shoes", "action_write"],
  ["clothing_shoes", "animal_crab"],
  ["clothing_hat", "weather_fog"],
  ["vehicle_car", "sport_cycling"],
  ["vehicle_train", "vehicle_truck"],
  ["number_five", "weather_fog"],
  ["number_nine", "adj_old"],
  ["number_ten", "adj_wet"],
  ["adj_slow", "adj_full"],
  ["emotion_bored", "adj_full"],
  ["emotion_scared", "furniture_mirror"],
  ["emotion_scared", "body_neck"],
  ["furniture_mirror", "body_neck"],
  ["object_ladder", "action_look"],
  ["food_soup", "food_candy"],

  ["fruit_apple", "vegetable_tomato"],
  ["fruit_peach", "vegetable_tomato"],
  ["fruit_cherry", "vegetable_tomato"],
  ["fruit_orange", "vegetable_pumpkin"],
  ["fruit_orange", "sport_basketball"],
  ["fruit_coconut", "sport_bowling"],
  ["fruit_kiwi", "vegetable_potato"],
  ["fruit_star_fruit", "nature_star"],
  ["vegetable_potato", "nature_stone"],
  ["vegetable_potato", "food_egg"],
  ["vegetable_mushroom", "object_umbrella"],
  ["food_egg", "nature_stone"],
  ["food_tofu", "object_soap"],
  ["food_cheese", "object_soap"],
  ["object_towel", "clothing_scarf"],
  ["object_book", "electronics_tablet"],
  ["object_magnifier", "sport_ping_pong"],
  ["object_magnifier", "sport_tennis"],
  ["object_candle", "electronics_flashlight"],
  ["appliance_lamp", "electronics_flashlight"],
  ["appliance_fan", "electronics_drone"],
  ["furniture_stool", "object_ladder"],
  ["nature_sun", "nature_flower"],
  ["animal_ant", "animal_spider"],
  ["animal_bee", "animal_mosquito"],
];

/**
 * The table keeps its lists as text with one space between names, which works because ids and
 * categories contain underscores but no spaces. Splitting them matters for the comparison: in the
 * text "food_juice color_orange" a search for "food" would succeed, while in the array only whole
 * names match. Many concepts and categories have no entry of their own; for them this gives an
 * empty list, so the caller can join two results without checking either.
 */
const split = (list: string | undefined) => list?.split(" ") ?? [];

/** Whether `other`'s picture may be taken for `target`'s word, so that both can't be options of one item. */
export function mayAlsoFit(other: Concept, target: Concept): boolean {
  // The entry of the target's category and its own entry are added together; the own entry can
  // only rule out more, never allow something again. For fruit_apple this gives
  // appliance_refrigerator, appliance_juicer and place_supermarket from the category, then
  // adj_many and adj_few. A category name in the list rules out concepts of other categories only:
  // "clothing" under action_dress excludes clothing_hat. Neighbours from the target's own category
  // have to be listed by id, as furniture_stool is for furniture_chair. Leaving the target itself
  // out of the candidates is up to the caller.
  const unfit = [...split(ALSO_SHOWN_BY[target.category]), ...split(ALSO_SHOWN_BY[target.id])];
  return (
    unfit.includes(other.id) ||
    (other.category !== target.category && unfit.includes(other.category)) ||
    EASILY_CONFUSED.some((pair) => pair.includes(other.id) && pair.includes(target.id))
  );
}

/** Any apple is red and any bus is big: a colour or quality stands beside its own kind only. */
export function canStandBeside(other: Concept, target: Concept): boolean {
  // Only the target's category counts here. With color_orange as the target, fruit_apple is
  // refused whatever the tables say, because its picture shows a colour too. The other way round
  // the rule doesn't apply: with fruit_apple as the target, color_orange may stand beside it, as
  // neither table objects. An adjective and a colour don't mix either, since the category has to
  // be the same one.
  const isQuality = target.category === "color" || target.category === "adjective";
  // Being of the same kind is required but not enough. For adj_big, adj_small passes both halves,
  // while adj_tall is of the same kind and still refused, because a tall thing may be called big.
  // Swapping the arguments changes the answer: with adj_tall as the target, adj_big is allowed.
  // For colours and qualities, the table's names from other categories make no difference here, as
  // the first half has already refused them; they matter to direct calls of the looser check. Each
  // option is judged against the target alone, not against the other options.
  return (!isQuality || other.category === target.category) && !mayAlsoFit(other, target);
}
