/**
 * Tells which named things fit each kind of gap, as strings of id beginnings parted by single
 * spaces. The groups come first because the template strings of GAP_KINDS read them while the
 * module loads. namesOtherKind splits the string of a kind and tests the concept ids of a name
 * with startsWith; one match is enough, so order and repeats within a string change nothing. A
 * short entry reaches far: "food" takes in every id that begins so, while "food_egg" also covers
 * food_egg_tart.
 */
const FLOWERS = "nature_flower nature_rose nature_lotus nature_cherry nature_tree nature_grass";
/**
 * These ids begin with animal_, so the entry "food" doesn't reach them: weighed and boxes have to
 * name both.
 */
const MEAT = "animal_fish animal_chicken animal_duck animal_pig animal_cow animal_sheep animal_crab";
/** Of people and animals, too: a baby sucks its fingers, and somebody cuts theirs. */
const PARTS = "body_hand body_finger body_liver body_lung body_tongue";
/**
 * Stands in for the whole prefix "animal" in carried: an animal outside this list and MEAT is
 * refused there, though taken accepts it.
 */
const SMALL_ANIMALS =
  "animal_dog animal_cat animal_bird animal_rabbit animal_turtle animal_mouse animal_frog animal_squirrel";
/**
 * Soup, congee, soy milk and medicine are in DISHES too, so they pass as eaten as well as drunk.
 * Tea is only here: food_tea fits drunk, but no entry of eaten begins it. food_soy_milk needs its
 * own entry, since it doesn't start with food_milk.
 */
const DRINKS =
  "food_water food_milk food_tea food_juice food_coffee food_soup food_soy_milk food_soda food_congee food_honey food_medicine";
/**
 * Used by itself in meals and as the start of SOLID, so an id added here also fits the gaps eaten
 * and fed. Entries are beginnings, not whole ids: food_ham also matches food_hamburger.
 */
const DISHES =
  "food_rice food_noodles food_egg food_congee food_dumpling food_tofu food_soup food_tangyuan food_ham food_medicine food_soy_milk food_ice_cream";
/**
 * The space that ends each part matters. Without it, food_peanut and food_french would join into
 * one entry that matches neither. With two, the split would give an empty entry, and since every
 * id starts with an empty string, the gap would refuse nothing.
 */
const SOLID =
  `${DISHES} food_bread food_steamed food_cake food_biscuit food_hamburger food_pizza food_sandwich food_peanut ` +
  "food_french food_honey food_cheese food_sushi food_popcorn food_doughnut food_chestnut food_youtiao food_candy " +
  "food_chocolate food_zongzi food_mooncake food_sausage food_chicken food_egg_tart food_spring food_roast " +
  "food_preserved food_tanghulu food_salt";
/**
 * Two bare prefixes for every fruit and vegetable. Where only some fruits make sense, as in cooked
 * and brewed, the kind names those by id and leaves this group out.
 */
const GREENS = "fruit vegetable";
/**
 * For gaps where a person takes or holds the thing. In held, furniture_sofa matches none of these
 * four and is refused; in moved, the bare "furniture" lets it pass. Adding an id here widens
 * borrowed, taken and held at once.
 */
const SMALL_FURNITURE = "furniture_chair furniture_stool furniture_mirror furniture_coat";
/**
 * The same split for machines: taken and held accept a fan or a lamp by these entries, but not
 * appliance_refrigerator, which borrowed accepts by its bare "appliance".
 */
const SMALL_MACHINES = "appliance_hair appliance_iron appliance_fan appliance_lamp";
/**
 * Neither washed nor wiped lists the bare "object", which would let a book be washed; each object
 * that fits there needs an entry, and this group supplies the shared ones.
 */
const DISHWARE =
  "object_cup object_bowl object_spoon object_plate object_kettle object_vase object_chopsticks";
/**
 * Kept apart from DISHWARE because folded takes only this group. wiped names object_bag by itself,
 * so a towel or a pillow is refused there.
 */
const LINEN = "object_towel object_pillow object_bag";
/**
 * Without shoes, boots, slippers and hats, so that folded and pieces refuse them. A kind that
 * means anything worn uses the bare "clothing" instead, as clothes does.
 */
const CLOTHES =
  "clothing_clothes clothing_trousers clothing_socks clothing_skirt clothing_coat clothing_sweater clothing_scarf clothing_down";
/**
 * 篮球 is the ball as well as the game, but its id begins with sport_, which "object" doesn't reach.
 * Gaps for things that one borrows, buys or carries therefore add this group.
 */
const GAMES =
  "sport_basketball sport_football sport_ping_pong sport_badminton sport_volleyball sport_tennis sport_bowling " +
  "sport_golf sport_baseball sport_jump_rope";
/**
 * Has no beginning for actions, sports, emotions, tastes or qualities. sought adds sport, and seen
 * adds sport and action; a name whose only concept is an emotion is still refused in both.
 */
const THINGS =
  "animal appliance body clothing color electronics food fruit furniture idea medical nature number object paper place " +
  "social sound text time vegetable vehicle weather";

/**
 * What makes sense in a gap, by the concepts of the lexicon or the beginnings of their ids: the name of any other thing
 * is refused there. A word that nobody listed passes, since nobody can list all dishes.
 */
export const GAP_KINDS = {
  eaten: `${PARTS} ${SOLID} ${GREENS} taste ${MEAT}`,
  /** Where an animal may be the one who eats. */
  fed: `${SOLID} ${GREENS} taste nature_grass nature_bamboo animal_ant animal_mouse ${MEAT}`,
  drunk: DRINKS,
  brewed: `food place_toilet vegetable fruit_lemon body_foot body_hand ${CLOTHES}`,
  poured: "object_soap food object_garbage vehicle_car nature_stone",
  cooked:
    "body_liver body_lung body_tongue food nature_fire vegetable fruit_pear fruit_apple fruit_papaya " +
    `fruit_coconut ${MEAT}`,
  written: "idea object_book electronics_telephone number action_write text paper",
  worn:
    "clothing_hat clothing_scarf object_glasses object_watch electronics_headphones electronics_vr " +
    "nature_flower",
  clothes: "clothing color body_ear",
  cut:
    "body_finger body_hair body_head object_tissue object_pillow object_bag paper text nature_leaf " +
    `nature_bamboo ${GREENS} ${CLOTHES} ${FLOWERS}`,
  borrowed:
    "clothing object electronics appliance vehicle text paper food_salt food_rice food_egg furniture_table " +
    `furniture_desk furniture_bed ${SMALL_FURNITURE} ${GAMES}`,
  goods:
    "nature_stone clothing object electronics appliance furniture vehicle food animal text paper place_home " +
    `${GREENS} ${GAMES} ${FLOWERS}`,
  taken:
    `${SMALL_MACHINES} clothing object electronics food animal social text paper ${GREENS} ${GAMES} ` +
    `${SMALL_FURNITURE} ${FLOWERS}`,
  carried: `clothing object electronics food ${SMALL_ANIMALS} ${MEAT} paper ${GREENS} ${GAMES} ${FLOWERS}`,
  held:
    `${SMALL_MACHINES} nature_stone nature_leaf clothing object electronics food text paper social_courier ` +
    `${GREENS} ${GAMES} ${SMALL_FURNITURE} ${FLOWERS} ${MEAT}`,
  moved:
    "furniture appliance electronics_computer electronics_printer electronics_speaker electronics_piano " +
    "object_gift object_garbage object_book object_suitcase object_bag object_ladder object_vase object_kettle " +
    `food ${GREENS} place_home nature_stone nature_flower nature_tree vehicle_bicycle vehicle_motorcycle`,
  washed:
    "object_gift object_garbage clothing body vehicle animal furniture appliance_refrigerator appliance_air " +
    `appliance_fan appliance_range appliance_rice appliance_microwave appliance_oven object_scissors ${GREENS} ` +
    `${DISHWARE} ${LINEN} object_toothbrush object_glasses object_umbrella object_comb object_broom food_rice ` +
    "food_egg food_ham food_peanut food_tofu place_toilet place_kitchen action_wash",
  wiped:
    "place_kitchen place_toilet object_alarm object_gift object_garbage object_wallet furniture appliance " +
    `electronics vehicle body text food_medicine ${DISHWARE} object_glasses object_watch object_soap ` +
    "object_suitcase object_bag object_scissors object_broom clothing_shoes clothing_boots clothing_slippers",
  changed:
    "place_hospital place_school place_restaurant place_bedroom food_milk clothing object electronics " +
    "appliance furniture vehicle body_tooth food_water food_medicine place_home text paper idea social_driver " +
    "social_doctor",
  folded:
    `${CLOTHES} ${LINEN} object_tissue object_umbrella paper vehicle_airplane vehicle_ship nature_star ` +
    "animal_bird animal_frog",
  closed:
    "object_suitcase nature_fire electronics appliance furniture_wardrobe furniture_shoe_cabinet food_water " +
    `object_alarm sound ${MEAT}`,
  heard:
    "appliance_television object_alarm object_book electronics action_sing action_explain weather social " +
    "animal nature_ocean sound idea",
  learned:
    "vehicle_motorcycle action sport electronics_computer electronics_phone electronics_piano number animal " +
    "text sound idea verb vehicle_car vehicle_bicycle",
  helped:
    "social animal place_school body_hand action_cook action_sweep action_wash action_hang action_water " +
    "action_help",
  awaited:
    "animal vegetable text electronics_telephone electronics_phone social time vehicle weather food nature_sun " +
    "nature_sunset action_eat action_open action_other paper sound idea",
  sought: `${THINGS} sport`,
  seen: `${THINGS} sport action`,
  played:
    "object_bag food_soup food_congee food_milk appliance_lamp electronics animal social text object_umbrella " +
    "food_egg food_salt food_water food_rice food_soda food_juice food_soy_milk emotion_sleepy vehicle_car " +
    "vehicle_taxi clothing_sweater clothing_scarf weather_wind action_sneeze action_call sport_tai " +
    `sport_boxing ${GAMES}`,
  visited: "place nature_ocean nature_mountain",
  place:
    "furniture_desk furniture_table furniture_sofa furniture_bed place time nature_river nature_ocean " +
    "nature_mountain nature_grass vehicle",
  person: "social",
  /** A dog walks along, and a cat sleeps. */
  companion: "social animal nature_moon nature_sun nature_shadow",
  caller:
    "social place_hospital place_school place_bank place_restaurant place_library place_pharmacy " +
    "place_supermarket place_home",
  packets:
    "food clothing_scarf clothing_sweater object_candle nature_stone object_tissue object_book " +
    `clothing_clothes ${GREENS}`,
  cars:
    "vehicle_car vehicle_bus vehicle_bicycle vehicle_train vehicle_taxi vehicle_motorcycle vehicle_truck " +
    "vehicle_fire vehicle_ambulance vehicle_tractor vehicle_other",
  dishes:
    "object_gift food_egg food_chicken clothing_hat clothing_socks clothing_scarf clothing_slippers object_bag " +
    `object_garbage animal_dog ${MEAT} ${GREENS} ${DISHWARE} ${LINEN}`,
  weighed: `food clothing_sweater ${GREENS} ${MEAT}`,
  boxes:
    "food object_gift object_pencil object_tissue object_soap object_toothbrush object_candle appliance_lamp " +
    `paper clothing_scarf clothing_socks ${GREENS} ${MEAT}`,
  meals: `${DISHES} vegetable`,
  pairs:
    "clothing_shoes clothing_socks clothing_slippers clothing_boots clothing_scarf object_chopsticks " +
    "object_watch object_pillow",
  seats:
    "furniture_chair furniture_stool furniture_rocking furniture_table furniture_desk furniture_coffee " +
    "furniture_bed furniture_sofa furniture_crib furniture_hammock object_umbrella object_scissors object_comb " +
    "object_broom",
  books: "object_book text",
  sticks:
    "object_pencil object_soap food_milk food_juice object_toothbrush object_candle electronics_flashlight " +
    `food_ice_cream food_candy food_soda food_water object_thermometer ${FLOWERS}`,
  pieces:
    `${CLOTHES} object_gift furniture_furniture object_suitcase food_cake food_bread food_sandwich food_pizza ` +
    "food_sushi food_egg_tart food_biscuit food_chicken",
  done:
    "action idea verb sport_running sport_swimming sport_cycling sport_tai sport_jump sport_hiking " +
    "sport_boxing sport_yoga sport_weight sport_skiing sport_skating sport_golf sport_rowing sport_surfing " +
    "sport_fencing sport_archery sport_diving sport_rock",
  /** Done first, or at the same time: 先…再…, 一边…一边…. */
  doing: "action sport emotion idea verb",
  /** One half of a longer sentence: more than the name of a thing. */
  told: "action sport emotion weather time color adj taste idea verb",
} as const;

/**
 * Taken from the keys above, so a new kind is allowed in the rows of the bank as soon as it has a
 * list, and a misspelled one doesn't compile. A gap without a kind holds undefined, which isn't
 * part of this type.
 */
export type GapKind = keyof typeof GAP_KINDS;
