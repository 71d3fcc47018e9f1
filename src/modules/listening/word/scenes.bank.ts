/*
 * Holds the fixed scene tables for levels 4 and 5 and expands them into WordSceneItem objects. A
 * row is a pair of space-separated strings, targets first and distractors second, and toItems
 * turns a table of such rows into items once, when the module loads. Both exported arrays go
 * through that one helper, so they share the same id scheme and differ only in level number and in
 * how many concepts a row carries. The order of the rows matters as well as their content, because
 * an item's id comes from its position in the table.
 */
import type { WordSceneItem } from "@/engine";

/** Concept ids: what the learner hears, in this order, and what stands beside it. */
type SceneRow = readonly [targets: string, distractors: string];

/**
 * Ids come from the level and the one-based row position, so the first level 4 row, "fruit_apple
 * animal_dog", becomes wc_l4_001 with targets ["fruit_apple", "animal_dog"]. Inserting, removing
 * or moving a row renumbers those after it; appending at the end keeps existing ids. The level
 * inside the id keeps row 1 of level 4 apart from row 1 of level 5. Padding gives three digits up
 * to row 999. Splitting is on one single space, so a doubled or trailing space would yield an
 * empty concept id. SceneRow only demands two strings, so concept counts and spelling rest on the
 * table itself.
 */
const toItems = (level: number, rows: readonly SceneRow[]): readonly WordSceneItem[] =>
  rows.map(([targets, distractors], index) => ({
    id: `wc_l${level}_${String(index + 1).padStart(3, "0")}`,
    level,
    targetConceptIds: targets.split(" "),
    distractorConceptIds: distractors.split(" "),
  }));

/** Two pictures out of six. */
export const WORD_SCENE_ITEMS_L4 = toItems(4, [
  ["fruit_apple animal_dog", "place_bedroom sport_badminton vehicle_airplane food_coffee"],
  ["fruit_banana animal_monkey", "food_cake place_park vegetable_mushroom electronics_radio"],
  [
    "fruit_watermelon animal_rabbit",
    "appliance_vacuum_cleaner clothing_clothes vegetable_chili object_watch",
  ],
  ["fruit_pear animal_duck", "electronics_remote furniture_stool sport_weightlifting nature_moon"],
  ["fruit_grape animal_tiger", "object_glasses place_bank vegetable_tomato appliance_fan"],
  ["fruit_strawberry animal_cow", "place_hospital vehicle_taxi nature_fire food_water"],
  ["fruit_lemon animal_cat", "appliance_air_conditioner object_plate vegetable_carrot electronics_mouse"],
  ["fruit_mango animal_elephant", "sport_volleyball furniture_bed food_noodles clothing_sweater"],
  [
    "fruit_pineapple animal_penguin",
    "appliance_washing_machine place_supermarket vehicle_bicycle nature_mountain",
  ],
  ["fruit_cherry animal_turtle", "object_bowl furniture_bedside_cabinet vegetable_garlic sport_ping_pong"],
  ["food_rice furniture_table", "fruit_orange animal_crab electronics_phone vehicle_subway"],
  ["food_noodles furniture_chair", "animal_bird fruit_grape place_gas_station nature_stone"],
  ["food_egg furniture_bed", "fruit_peach animal_rabbit place_bus_stop nature_star"],
  ["food_bread furniture_sofa", "fruit_pineapple animal_giraffe object_cup clothing_hat"],
  ["food_cake furniture_mirror", "fruit_coconut animal_horse object_pillow electronics_printer"],
  ["food_ice_cream furniture_wardrobe", "fruit_strawberry animal_monkey vehicle_truck nature_grass"],
  ["food_dumpling furniture_bookshelf", "animal_bear clothing_scarf fruit_apple electronics_flashlight"],
  ["food_milk furniture_crib", "animal_deer object_spoon appliance_oven vehicle_fire_engine"],
  ["food_tea furniture_rocking_chair", "vehicle_ambulance animal_pig sport_hiking electronics_microphone"],
  ["food_popcorn furniture_stool", "fruit_lemon clothing_skirt place_school object_soap"],
  ["appliance_refrigerator vegetable_tomato", "nature_flower vehicle_car animal_snake furniture_table"],
  ["appliance_fan vegetable_potato", "action_clap food_mooncake place_kitchen fruit_pear"],
  ["appliance_washing_machine vegetable_carrot", "food_pizza sport_cycling clothing_trousers animal_cat"],
  [
    "appliance_rice_cooker vegetable_corn",
    "food_chocolate object_pencil furniture_chair electronics_telephone",
  ],
  ["appliance_microwave vegetable_mushroom", "food_rice object_toothbrush sport_basketball animal_owl"],
  ["appliance_hair_dryer vegetable_pumpkin", "food_ice_cream nature_sun fruit_papaya furniture_bookshelf"],
  ["appliance_lamp vegetable_cucumber", "object_thermometer food_bread animal_chicken furniture_wardrobe"],
  ["appliance_iron vegetable_cabbage", "object_bag food_peanut electronics_headphones sport_tai_chi"],
  [
    "appliance_television vegetable_eggplant",
    "clothing_socks animal_butterfly object_comb furniture_coffee_table",
  ],
  ["appliance_vacuum_cleaner vegetable_onion", "sport_boxing vehicle_ship food_hamburger nature_tree"],
  ["vehicle_car object_key", "appliance_refrigerator vegetable_potato nature_leaf place_restaurant"],
  ["vehicle_bus object_umbrella", "vegetable_corn appliance_lamp fruit_watermelon food_milk"],
  ["vehicle_ambulance object_towel", "vegetable_onion appliance_iron sport_tennis furniture_shoe_cabinet"],
  [
    "vehicle_airplane object_suitcase",
    "vegetable_cucumber electronics_calculator clothing_slippers animal_mouse",
  ],
  ["vehicle_bicycle object_cup", "vegetable_eggplant sport_bowling nature_river appliance_rice_cooker"],
  ["vehicle_train object_book", "food_congee electronics_keyboard clothing_coat animal_turtle"],
  ["vehicle_ship object_scissors", "sport_jump_rope appliance_television electronics_camera fruit_kiwi"],
  ["vehicle_truck object_broom", "food_biscuit furniture_desk fruit_cherry animal_cow"],
  ["vehicle_taxi object_wallet", "appliance_hair_dryer food_juice vegetable_cabbage animal_tiger"],
  ["vehicle_helicopter object_candle", "furniture_mirror place_home food_steamed_bun clothing_shoes"],
  ["body_foot sport_football", "object_chopsticks vehicle_helicopter fruit_mango appliance_microwave"],
  ["body_hand object_soap", "vehicle_bus electronics_computer animal_mosquito vegetable_pumpkin"],
  ["body_tooth object_toothbrush", "vehicle_motorcycle food_soup animal_elephant furniture_sofa"],
  ["body_eye object_glasses", "vehicle_train food_candy fruit_banana animal_spider"],
  ["body_hair object_comb", "food_sandwich animal_ant place_bedroom vehicle_airplane"],
  ["body_mouth food_ice_cream", "object_scissors animal_panda place_park clothing_clothes"],
  ["clothing_boots sport_skiing", "object_candle food_zongzi animal_penguin vegetable_mushroom"],
  ["clothing_hat place_beach", "object_towel food_tofu animal_sheep appliance_vacuum_cleaner"],
  ["clothing_slippers place_bedroom", "object_book food_sausage animal_frog vegetable_chili"],
  ["clothing_shoes sport_running", "object_broom food_egg animal_zebra place_bank"],
  ["nature_sun electronics_phone", "sport_running object_key food_soy_milk animal_bee"],
  ["nature_moon electronics_flashlight", "place_pharmacy sport_football object_umbrella food_dumpling"],
  ["nature_tree electronics_camera", "sport_yoga food_tea animal_fish fruit_orange"],
  ["nature_flower electronics_radio", "sport_swimming food_french_fries animal_dog furniture_stool"],
  ["nature_mountain electronics_headphones", "food_chicken_leg animal_lion sport_badminton vegetable_tomato"],
  ["nature_river electronics_calculator", "animal_duck appliance_fan clothing_sweater vehicle_taxi"],
  [
    "nature_star electronics_projector",
    "fruit_grape place_supermarket appliance_air_conditioner vegetable_carrot",
  ],
  ["nature_ocean electronics_microphone", "furniture_bed fruit_peach sport_weightlifting place_gas_station"],
  [
    "nature_fire electronics_computer",
    "appliance_washing_machine vehicle_bicycle fruit_pineapple place_bus_stop",
  ],
  ["nature_leaf electronics_remote", "furniture_bedside_cabinet vehicle_subway clothing_hat object_watch"],
  ["emotion_happy food_cake", "electronics_radio nature_moon vegetable_garlic clothing_scarf"],
  ["emotion_hungry food_rice", "electronics_remote nature_fire fruit_strawberry vehicle_truck"],
  ["emotion_thirsty food_water", "nature_mountain electronics_mouse clothing_skirt place_school"],
  ["emotion_sad food_candy", "nature_stone electronics_phone fruit_coconut object_glasses"],
  ["emotion_angry food_hamburger", "nature_star electronics_printer appliance_oven vehicle_fire_engine"],
  ["emotion_sleepy food_coffee", "nature_grass clothing_trousers electronics_flashlight object_plate"],
  ["emotion_surprised food_pizza", "place_kitchen nature_leaf electronics_microphone vehicle_car"],
  ["emotion_sick food_congee", "nature_flower vegetable_potato furniture_table fruit_apple"],
  ["emotion_love food_chocolate", "object_bowl appliance_lamp fruit_lemon furniture_chair"],
  ["emotion_scared food_biscuit", "vegetable_corn clothing_socks object_pillow nature_sun"],
  [
    "social_grandfather animal_bird",
    "appliance_refrigerator food_coffee vegetable_onion furniture_bookshelf",
  ],
  ["social_child animal_rabbit", "food_cake electronics_telephone fruit_pear furniture_wardrobe"],
  ["social_farmer animal_cow", "object_cup electronics_headphones furniture_coffee_table vehicle_ship"],
  ["social_doctor animal_horse", "object_spoon fruit_papaya vegetable_cucumber nature_tree"],
  ["social_mother animal_fish", "appliance_iron object_soap nature_river furniture_shoe_cabinet"],
  ["social_police animal_dog", "vehicle_ambulance vegetable_eggplant food_water appliance_rice_cooker"],
  ["social_chef animal_crab", "electronics_calculator vehicle_helicopter food_noodles object_pencil"],
  ["social_grandmother animal_cat", "appliance_television electronics_keyboard vehicle_bus fruit_watermelon"],
  ["social_baby animal_panda", "furniture_desk object_toothbrush electronics_camera vehicle_motorcycle"],
  ["social_student animal_butterfly", "food_mooncake appliance_hair_dryer vegetable_cabbage object_comb"],
  ["color_red fruit_apple", "sport_football animal_elephant food_tofu appliance_washing_machine"],
  ["color_yellow fruit_banana", "animal_penguin vegetable_garlic nature_stone electronics_mouse"],
  ["color_orange fruit_orange", "animal_zebra sport_football object_spoon electronics_keyboard"],
  ["color_purple fruit_grape", "animal_elephant food_tofu appliance_washing_machine vegetable_garlic"],
  ["color_green fruit_avocado", "animal_penguin nature_stone electronics_mouse sport_football"],
  ["color_pink fruit_peach", "animal_zebra object_spoon electronics_keyboard food_tofu"],
  ["color_blue fruit_blueberry", "animal_elephant appliance_washing_machine vegetable_garlic nature_stone"],
  ["color_red fruit_strawberry", "animal_penguin electronics_mouse sport_football object_spoon"],
  ["color_yellow fruit_lemon", "animal_zebra electronics_keyboard food_tofu appliance_washing_machine"],
  ["color_brown fruit_coconut", "animal_elephant vegetable_garlic nature_stone electronics_mouse"],
  ["sport_swimming place_beach", "furniture_mirror fruit_kiwi vehicle_train animal_crab"],
  ["sport_basketball place_school", "fruit_cherry object_bag furniture_sofa food_pizza"],
  ["sport_running place_park", "object_thermometer fruit_mango appliance_microwave animal_bird"],
  ["sport_skating place_cinema", "object_chopsticks vegetable_pumpkin animal_rabbit fruit_banana"],
  ["sport_cycling place_bus_stop", "food_chocolate animal_giraffe electronics_computer object_scissors"],
  ["sport_ping_pong place_hospital", "food_rice animal_horse object_candle vehicle_airplane"],
  ["sport_hiking place_temple", "food_ice_cream animal_monkey object_towel furniture_stool"],
  ["sport_tai_chi place_home", "food_bread animal_bear object_book vehicle_taxi"],
  ["sport_jump_rope place_playground", "food_peanut animal_deer object_broom vegetable_mushroom"],
  ["sport_badminton place_library", "food_hamburger animal_pig object_key fruit_orange"],
  ["action_eat emotion_happy", "food_milk animal_snake object_umbrella place_bedroom"],
  ["action_drink adj_hot", "place_home animal_cat nature_moon vegetable_chili"],
  ["action_sleep emotion_tired", "food_congee animal_owl place_park appliance_vacuum_cleaner"],
  ["action_wash adj_dirty", "place_restaurant food_biscuit animal_chicken furniture_bed"],
  ["action_walk adj_slow", "food_juice place_bank nature_fire vegetable_tomato"],
  ["action_bathe adj_wet", "food_steamed_bun animal_butterfly place_gas_station vehicle_bicycle"],
  ["action_sing emotion_shy", "food_soup animal_mouse place_school furniture_bedside_cabinet"],
  ["action_read emotion_relaxed", "food_candy animal_turtle appliance_fan fruit_grape"],
  ["action_help emotion_grateful", "food_sandwich animal_cow vehicle_subway place_kitchen"],
  ["action_argue emotion_angry", "food_zongzi animal_tiger appliance_air_conditioner nature_mountain"],
  ["adj_hot adj_cold", "animal_mosquito place_supermarket fruit_peach vegetable_carrot"],
  ["emotion_happy emotion_sad", "clothing_slippers food_sausage animal_spider electronics_radio"],
  ["action_sit action_stand", "food_egg animal_ant fruit_pineapple nature_star"],
  ["adj_fast adj_slow", "clothing_coat food_soy_milk place_bus_stop electronics_remote"],
  ["adj_heavy emotion_tired", "clothing_shoes food_dumpling animal_panda fruit_strawberry"],
  ["color_red emotion_angry", "animal_penguin electronics_keyboard object_spoon food_tofu"],
  ["emotion_hungry action_cook", "food_tea animal_sheep vehicle_truck nature_grass"],
  ["action_dance emotion_happy", "food_french_fries animal_frog vehicle_fire_engine fruit_coconut"],
  ["emotion_sleepy action_sleep", "food_chicken_leg animal_bee vehicle_car furniture_table"],
  ["adj_dirty action_sweep", "animal_fish appliance_refrigerator nature_leaf furniture_chair"],
]);

/** Three pictures out of nine, from one everyday situation. */
export const WORD_SCENE_ITEMS_L5 = toItems(5, [
  [
    "food_rice appliance_rice_cooker object_bowl",
    "sport_surfing clothing_down_jacket nature_lotus place_beach furniture_dressing_table vehicle_cable_car",
  ],
  [
    "food_noodles object_chopsticks object_bowl",
    "object_suitcase furniture_coat_rack sport_rowing clothing_boots electronics_game_console vegetable_pea",
  ],
  [
    "food_soup vegetable_carrot object_spoon",
    "sport_skating fruit_dragon_fruit appliance_toaster place_playground electronics_tablet nature_bamboo",
  ],
  [
    "food_bread appliance_toaster food_milk",
    "sport_golf electronics_speaker vegetable_lotus_root object_wallet place_zoo fruit_lychee",
  ],
  [
    "food_juice fruit_orange appliance_juicer",
    "sport_skiing nature_rose object_kettle vegetable_ginger furniture_tv_cabinet vehicle_tractor",
  ],
  [
    "food_coffee appliance_coffee_machine object_cup",
    "sport_baseball place_cinema furniture_crib vegetable_broccoli fruit_blueberry animal_crocodile",
  ],
  [
    "food_french_fries vegetable_potato food_hamburger",
    "place_hospital appliance_range_hood object_alarm_clock fruit_durian animal_dolphin clothing_down_jacket",
  ],
  [
    "food_cake object_candle object_plate",
    "appliance_water_dispenser animal_kangaroo sport_surfing furniture_coat_rack nature_lotus place_beach",
  ],
  [
    "food_tea object_kettle object_cup",
    "appliance_water_heater animal_peacock sport_volleyball vehicle_cable_car clothing_boots furniture_dressing_table",
  ],
  [
    "food_chicken_leg appliance_oven object_plate",
    "animal_camel sport_ping_pong electronics_game_console vegetable_pea fruit_dragon_fruit place_playground",
  ],
  [
    "body_tooth object_toothbrush action_brush_teeth",
    "food_soda animal_squirrel appliance_toaster electronics_tablet nature_bamboo vegetable_lotus_root",
  ],
  [
    "body_hand object_soap action_wash",
    "food_honey electronics_speaker appliance_range_hood nature_rose vehicle_tractor place_zoo",
  ],
  [
    "body_hair object_comb appliance_hair_dryer",
    "food_cheese fruit_lychee vegetable_ginger furniture_tv_cabinet place_cinema animal_crocodile",
  ],
  [
    "body_eye object_glasses action_read",
    "food_doughnut furniture_crib appliance_water_dispenser vegetable_broccoli fruit_blueberry animal_dolphin",
  ],
  [
    "body_ear electronics_headphones action_listen",
    "object_ladder food_egg_tart appliance_water_heater fruit_durian animal_kangaroo furniture_coat_rack",
  ],
  [
    "body_foot clothing_socks clothing_shoes",
    "object_suitcase food_popcorn animal_peacock nature_lotus vehicle_cable_car place_beach",
  ],
  [
    "body_mouth food_water action_drink",
    "object_wallet animal_camel electronics_game_console furniture_dressing_table nature_flower vegetable_pea",
  ],
  [
    "social_doctor place_hospital object_thermometer",
    "food_roast_duck animal_squirrel electronics_phone vehicle_ship fruit_dragon_fruit appliance_toaster",
  ],
  [
    "social_nurse place_hospital vehicle_ambulance",
    "food_spring_roll object_kettle animal_dog appliance_oven vegetable_potato nature_sun",
  ],
  [
    "social_barber object_scissors body_hair",
    "food_sushi animal_lion place_playground electronics_tablet fruit_apple furniture_bookshelf",
  ],
  [
    "furniture_bed object_pillow action_sleep",
    "food_soda animal_duck electronics_printer vehicle_helicopter fruit_lemon vegetable_corn",
  ],
  [
    "furniture_desk object_book object_pencil",
    "sport_hiking food_honey clothing_clothes electronics_flashlight vehicle_bus nature_bamboo",
  ],
  [
    "furniture_sofa appliance_television electronics_remote",
    "vehicle_ambulance sport_cycling object_alarm_clock food_cheese clothing_down_jacket vegetable_onion",
  ],
  [
    "furniture_wardrobe clothing_clothes clothing_trousers",
    "object_ladder food_doughnut appliance_lamp fruit_pear electronics_microphone vehicle_motorcycle",
  ],
  [
    "furniture_dressing_table furniture_mirror object_comb",
    "sport_rowing food_egg_tart clothing_sweater nature_tree place_zoo electronics_speaker",
  ],
  [
    "furniture_crib social_baby food_milk",
    "object_suitcase nature_river vehicle_train vegetable_lotus_root fruit_papaya appliance_range_hood",
  ],
  [
    "furniture_shoe_cabinet clothing_shoes clothing_slippers",
    "food_popcorn object_wallet place_home vegetable_cucumber appliance_iron nature_rose",
  ],
  [
    "appliance_washing_machine clothing_clothes action_hang_clothes",
    "food_roast_duck furniture_coffee_table object_watch vehicle_tractor place_cinema electronics_telephone",
  ],
  [
    "appliance_iron clothing_trousers furniture_wardrobe",
    "food_spring_roll object_glasses vegetable_eggplant fruit_lychee electronics_headphones animal_crab",
  ],
  [
    "appliance_range_hood action_cook place_kitchen",
    "food_sushi furniture_wardrobe object_kettle fruit_watermelon vegetable_ginger electronics_calculator",
  ],
  [
    "vehicle_car social_driver place_gas_station",
    "furniture_shoe_cabinet appliance_rice_cooker object_alarm_clock fruit_kiwi vegetable_cabbage electronics_camera",
  ],
  [
    "vehicle_bus place_bus_stop action_queue",
    "furniture_desk appliance_television object_plate fruit_cherry vegetable_pumpkin food_coffee",
  ],
  [
    "vehicle_airplane object_suitcase electronics_camera",
    "sport_basketball clothing_hat place_restaurant furniture_mirror appliance_hair_dryer fruit_mango",
  ],
  [
    "vehicle_ambulance place_hospital social_doctor",
    "furniture_tv_cabinet appliance_microwave object_bowl vegetable_broccoli electronics_computer fruit_banana",
  ],
  [
    "vehicle_fire_engine social_firefighter nature_fire",
    "furniture_crib appliance_water_dispenser object_pillow fruit_blueberry food_cake animal_crocodile",
  ],
  [
    "vehicle_ship nature_ocean animal_fish",
    "sport_skating clothing_scarf furniture_sofa appliance_water_heater object_cup fruit_durian",
  ],
  [
    "vehicle_tractor social_farmer place_farm",
    "object_soap food_soda animal_bird nature_lotus furniture_coat_rack vegetable_mushroom",
  ],
  [
    "vehicle_bicycle sport_cycling place_park",
    "object_pencil food_water animal_rabbit nature_moon furniture_stool appliance_vacuum_cleaner",
  ],
  [
    "vehicle_truck social_courier electronics_phone",
    "object_toothbrush food_noodles animal_giraffe place_bedroom nature_fire vegetable_chili",
  ],
  [
    "vehicle_train object_suitcase object_wallet",
    "sport_golf clothing_skirt food_honey animal_horse place_park nature_mountain",
  ],
  [
    "social_teacher place_school object_book",
    "food_mooncake animal_monkey vehicle_airplane vegetable_tomato electronics_radio appliance_fan",
  ],
  [
    "social_student place_school object_pencil",
    "food_pizza animal_bear vehicle_taxi furniture_bed nature_star fruit_orange",
  ],
  [
    "social_chef place_kitchen vegetable_onion",
    "object_bag food_cheese animal_dolphin vehicle_cable_car appliance_air_conditioner electronics_remote",
  ],
  [
    "social_police vehicle_motorcycle electronics_telephone",
    "object_comb food_chocolate animal_deer place_bank nature_grass furniture_bedside_cabinet",
  ],
  [
    "social_doctor place_hospital place_pharmacy",
    "object_chopsticks food_rice animal_pig vehicle_bicycle vegetable_carrot electronics_game_console",
  ],
  [
    "social_nurse object_thermometer emotion_sick",
    "food_ice_cream animal_snake place_gas_station vehicle_subway nature_leaf furniture_dressing_table",
  ],
  [
    "social_firefighter nature_fire object_fire_extinguisher",
    "food_bread animal_cat place_kitchen vehicle_truck fruit_grape electronics_phone",
  ],
  [
    "social_farmer animal_cow place_farm",
    "object_scissors food_peanut vehicle_fire_engine nature_flower fruit_peach appliance_oven",
  ],
  [
    "nature_sun clothing_hat place_beach",
    "object_ladder animal_owl food_hamburger vehicle_car fruit_pineapple vegetable_pea",
  ],
  [
    "nature_flower action_water_flowers object_vase",
    "animal_chicken food_milk place_bus_stop fruit_strawberry vehicle_ship appliance_toaster",
  ],
  [
    "sport_swimming place_beach nature_sun",
    "object_candle animal_butterfly food_congee electronics_tablet furniture_table vegetable_potato",
  ],
  [
    "sport_running clothing_shoes adj_fast",
    "object_towel food_biscuit place_beach nature_sun fruit_coconut electronics_printer",
  ],
  [
    "sport_basketball place_school social_student",
    "object_broom animal_kangaroo food_juice vehicle_helicopter furniture_chair nature_bamboo",
  ],
  [
    "sport_skiing weather_snowy clothing_down_jacket",
    "object_book animal_peacock food_steamed_bun place_school appliance_lamp electronics_microphone",
  ],
  [
    "sport_hiking nature_mountain clothing_boots",
    "object_suitcase animal_mouse food_soup place_playground vehicle_bus vegetable_corn",
  ],
  [
    "sport_cycling vehicle_bicycle place_park",
    "object_key animal_turtle food_candy furniture_bookshelf nature_river electronics_flashlight",
  ],
  [
    "sport_tai_chi place_park social_grandfather",
    "object_umbrella animal_cow food_sandwich vehicle_motorcycle fruit_dragon_fruit vegetable_onion",
  ],
  [
    "sport_rowing nature_river vehicle_ship",
    "object_thermometer animal_tiger food_zongzi place_zoo furniture_wardrobe electronics_speaker",
  ],
  [
    "sport_basketball sport_football sport_volleyball",
    "animal_mosquito food_doughnut nature_tree place_home fruit_apple furniture_coffee_table",
  ],
  [
    "sport_surfing nature_ocean place_beach",
    "food_egg_tart animal_camel vehicle_train appliance_range_hood fruit_lemon vegetable_lotus_root",
  ],
  [
    "object_umbrella weather_rainy clothing_boots",
    "animal_spider food_popcorn nature_rose place_cinema appliance_iron furniture_shoe_cabinet",
  ],
  [
    "object_alarm_clock action_sleep furniture_bed",
    "animal_ant food_sausage vehicle_tractor vegetable_cucumber electronics_telephone fruit_pear",
  ],
  [
    "object_suitcase vehicle_airplane electronics_camera",
    "sport_tai_chi clothing_trousers animal_panda food_egg appliance_rice_cooker vegetable_eggplant",
  ],
  [
    "social_courier vehicle_motorcycle electronics_phone",
    "food_soy_milk animal_sheep furniture_desk appliance_television fruit_papaya vegetable_ginger",
  ],
  [
    "electronics_computer electronics_keyboard electronics_mouse",
    "sport_boxing clothing_socks food_roast_duck animal_frog furniture_mirror appliance_hair_dryer",
  ],
  [
    "electronics_microphone action_sing electronics_speaker",
    "food_spring_roll animal_bee appliance_microwave furniture_tv_cabinet fruit_lychee vegetable_cabbage",
  ],
  [
    "electronics_camera action_take_photo nature_sunset",
    "food_dumpling animal_squirrel object_wallet appliance_water_dispenser fruit_watermelon furniture_crib",
  ],
  [
    "place_library furniture_bookshelf action_read",
    "food_sushi animal_fish electronics_headphones object_watch vegetable_pumpkin appliance_water_heater",
  ],
  [
    "place_restaurant social_chef food_dumpling",
    "animal_dog electronics_calculator furniture_sofa object_glasses fruit_kiwi vegetable_broccoli",
  ],
  [
    "place_hospital social_doctor emotion_sick",
    "food_tea animal_lion electronics_camera fruit_cherry object_alarm_clock vehicle_airplane",
  ],
  [
    "weather_rainy object_umbrella clothing_coat",
    "food_french_fries animal_duck electronics_computer fruit_mango place_bedroom nature_lotus",
  ],
  [
    "weather_snowy clothing_scarf adj_cold",
    "place_supermarket object_kettle fruit_banana animal_crab vehicle_taxi nature_fire",
  ],
  [
    "weather_sunny nature_sun clothing_hat",
    "food_chicken_leg object_plate fruit_blueberry animal_crocodile appliance_vacuum_cleaner furniture_stool",
  ],
  [
    "weather_wind nature_leaf clothing_coat",
    "place_restaurant appliance_refrigerator object_bowl food_coffee animal_bird vehicle_cable_car",
  ],
  [
    "weather_typhoon nature_tree object_umbrella",
    "sport_tennis clothing_slippers fruit_durian food_cake animal_rabbit place_bank",
  ],
  [
    "weather_lightning weather_rainy weather_cloud",
    "sport_bowling clothing_boots object_pillow food_soda animal_giraffe place_park",
  ],
  [
    "weather_rainbow nature_sun nature_mountain",
    "sport_jump_rope clothing_coat object_cup food_noodles animal_horse place_gas_station",
  ],
  [
    "weather_fog vehicle_car adj_slow",
    "sport_skiing clothing_shoes object_soap food_water nature_moon place_bus_stop",
  ],
  [
    "weather_hail vehicle_car weather_cloud",
    "sport_running clothing_clothes object_pencil food_honey animal_monkey place_beach",
  ],
  [
    "weather_sunny place_beach food_ice_cream",
    "clothing_down_jacket object_toothbrush animal_bear vegetable_mushroom nature_star electronics_radio",
  ],
  [
    "social_grandmother furniture_rocking_chair clothing_sweater",
    "object_bag food_mooncake animal_dolphin vehicle_bicycle nature_mountain vegetable_chili",
  ],
  [
    "social_grandfather food_tea object_glasses",
    "animal_deer furniture_coat_rack vehicle_subway nature_grass vegetable_tomato appliance_fan",
  ],
  [
    "social_mother social_baby food_milk",
    "object_comb animal_pig vehicle_truck place_kitchen electronics_remote furniture_bed",
  ],
  [
    "social_father action_cook place_kitchen",
    "object_chopsticks food_pizza animal_snake vehicle_fire_engine appliance_air_conditioner nature_leaf",
  ],
  [
    "social_child place_playground emotion_happy",
    "object_scissors food_cheese animal_cat vehicle_car vegetable_carrot electronics_game_console",
  ],
  [
    "social_friend place_cinema food_popcorn",
    "object_ladder animal_owl furniture_bedside_cabinet nature_flower fruit_orange electronics_phone",
  ],
  [
    "social_baby furniture_crib food_milk",
    "object_candle animal_chicken place_playground nature_sun vehicle_ship fruit_grape",
  ],
  [
    "social_doctor social_nurse place_pharmacy",
    "object_towel food_chocolate animal_butterfly furniture_dressing_table appliance_oven vegetable_pea",
  ],
  [
    "social_nurse object_thermometer social_grandmother",
    "food_rice animal_kangaroo electronics_tablet nature_bamboo fruit_peach appliance_toaster",
  ],
  [
    "social_teacher social_student place_school",
    "object_broom food_ice_cream animal_peacock electronics_printer vegetable_potato vehicle_helicopter",
  ],
  [
    "animal_cow food_milk nature_grass",
    "sport_baseball clothing_sweater object_book fruit_pineapple furniture_table electronics_flashlight",
  ],
  [
    "animal_chicken food_egg place_farm",
    "sport_yoga clothing_hat object_suitcase nature_tree vehicle_bus appliance_lamp",
  ],
  [
    "animal_bee food_honey nature_flower",
    "place_pharmacy sport_swimming clothing_scarf object_key fruit_strawberry electronics_microphone",
  ],
  [
    "animal_fish nature_river vehicle_ship",
    "sport_badminton clothing_skirt object_umbrella food_bread place_school furniture_chair",
  ],
  [
    "animal_panda nature_bamboo place_zoo",
    "sport_surfing clothing_trousers food_peanut vehicle_motorcycle vegetable_corn electronics_speaker",
  ],
  [
    "animal_monkey fruit_banana nature_tree",
    "sport_weightlifting clothing_socks food_hamburger place_zoo vegetable_onion furniture_bookshelf",
  ],
  [
    "animal_dog social_child place_park",
    "food_milk nature_river vehicle_train fruit_coconut furniture_wardrobe appliance_range_hood",
  ],
  [
    "animal_rabbit vegetable_carrot nature_grass",
    "sport_volleyball clothing_slippers food_congee vehicle_tractor furniture_coffee_table appliance_iron",
  ],
  [
    "animal_penguin weather_snowy nature_ocean",
    "sport_ping_pong clothing_boots food_biscuit place_home vegetable_lotus_root electronics_telephone",
  ],
  [
    "animal_tiger animal_lion animal_elephant",
    "sport_hiking clothing_coat food_juice nature_rose place_cinema fruit_dragon_fruit",
  ],
  [
    "action_cook vegetable_tomato food_egg",
    "animal_mouse furniture_shoe_cabinet appliance_rice_cooker electronics_headphones fruit_lemon object_wallet",
  ],
  [
    "action_brush_teeth object_cup object_towel",
    "animal_turtle food_steamed_bun vegetable_cucumber appliance_television fruit_apple furniture_desk",
  ],
  [
    "action_bathe object_soap object_towel",
    "object_chopsticks animal_cow food_soup vegetable_eggplant fruit_pear electronics_calculator",
  ],
  [
    "action_call electronics_telephone social_friend",
    "animal_tiger food_candy vegetable_ginger appliance_hair_dryer furniture_mirror fruit_papaya",
  ],
  [
    "action_write object_pencil furniture_desk",
    "food_sandwich animal_mosquito electronics_camera appliance_microwave vegetable_cabbage fruit_lychee",
  ],
  [
    "action_sweep object_broom adj_clean",
    "food_zongzi animal_camel furniture_tv_cabinet vegetable_pumpkin electronics_computer fruit_watermelon",
  ],
  [
    "action_sing electronics_microphone emotion_happy",
    "food_doughnut animal_spider appliance_water_dispenser furniture_crib vegetable_broccoli fruit_kiwi",
  ],
  [
    "action_take_photo social_friend place_beach",
    "food_egg_tart animal_ant appliance_water_heater furniture_sofa fruit_cherry object_watch",
  ],
  [
    "action_eat object_chopsticks object_bowl",
    "food_popcorn animal_panda fruit_mango place_bedroom vehicle_airplane nature_lotus",
  ],
  [
    "action_water_flowers nature_flower nature_sun",
    "food_sausage animal_sheep object_glasses fruit_banana place_bank vehicle_taxi",
  ],
  [
    "adj_hot weather_sunny appliance_fan",
    "clothing_shoes animal_frog object_alarm_clock fruit_blueberry nature_moon vegetable_mushroom",
  ],
  [
    "adj_cold clothing_down_jacket clothing_scarf",
    "animal_bee place_supermarket object_kettle fruit_durian nature_fire vehicle_cable_car",
  ],
  [
    "adj_wet object_towel weather_rainy",
    "food_egg animal_squirrel clothing_clothes place_park vehicle_bicycle nature_mountain",
  ],
  [
    "adj_dirty clothing_clothes appliance_washing_machine",
    "food_soy_milk animal_fish object_plate place_gas_station vehicle_subway nature_star",
  ],
  [
    "emotion_hungry food_noodles action_eat",
    "animal_dog object_pillow place_beach furniture_coat_rack appliance_vacuum_cleaner vehicle_truck",
  ],
  [
    "emotion_thirsty food_water object_cup",
    "animal_lion clothing_down_jacket place_school nature_grass vegetable_chili electronics_radio",
  ],
  [
    "emotion_sleepy furniture_bed object_pillow",
    "food_roast_duck animal_duck clothing_sweater place_kitchen vehicle_fire_engine appliance_fan",
  ],
  [
    "emotion_scared weather_lightning action_hug",
    "food_spring_roll object_bowl animal_crab furniture_stool electronics_remote nature_leaf",
  ],
  [
    "action_hug emotion_happy social_friend",
    "food_dumpling object_cup animal_crocodile vegetable_tomato vehicle_car appliance_air_conditioner",
  ],
  [
    "action_clap emotion_excited sport_football",
    "food_sushi object_soap animal_bird nature_flower electronics_game_console vegetable_carrot",
  ],
]);
