const FLOWERS = "nature_flower nature_rose nature_lotus nature_cherry nature_tree nature_grass";
const MEAT = "animal_fish animal_chicken animal_duck animal_pig animal_cow animal_sheep animal_crab";

/**
 * What makes sense in a gap, by the concepts of the lexicon or the beginnings of their ids: the name of any other thing
 * is refused there. A word that the lexicon doesn't know passes, since nobody can list all dishes.
 */
export const GAP_KINDS = {
  eaten: `food fruit vegetable ${MEAT}`,
  drunk:
    "food_water food_milk food_tea food_juice food_coffee food_soup food_soy_milk food_soda food_congee food_honey",
  brewed: "food vegetable fruit_lemon body_foot body_hand clothing",
  poured: "food",
  cooked: `food vegetable fruit_pear fruit_apple ${MEAT}`,
  written: "object_book number action_write",
  worn: "clothing_hat clothing_scarf object_glasses object_watch electronics_headphones electronics_vr nature_flower",
  clothes: "clothing color",
  cut: `body_hair fruit vegetable clothing object ${FLOWERS}`,
  goods: `social_courier clothing object electronics appliance furniture vehicle food fruit vegetable animal sport ${FLOWERS}`,
  taken: `clothing object electronics appliance furniture food fruit vegetable animal sport social place ${FLOWERS}`,
  carried: "object food fruit vegetable clothing electronics animal",
  moved: "furniture appliance object electronics food fruit vegetable place_home nature_stone nature_flower",
  washed: "clothing object fruit vegetable body vehicle animal furniture appliance food action_wash",
  wiped: "furniture clothing object appliance electronics vehicle body",
  changed: "clothing object electronics appliance furniture vehicle body_tooth food_water",
  folded: "clothing object vehicle",
  closed: "nature_fire electronics appliance furniture food_water object_alarm",
  heard: "object_book electronics action weather social animal nature_ocean",
  learned: "action sport electronics number animal",
  helped: "social animal place action",
  awaited: "social time vehicle weather food nature_sun nature_sunset",
  played:
    "electronics sport animal object_umbrella food vehicle clothing_sweater clothing_scarf social action",
  place: "place time nature_river nature_ocean nature_mountain vehicle",
  person: "social",
  /** A dog walks along, and a cat sleeps. */
  companion: "social animal",
  caller: "social place",
  packets: "food vegetable clothing object_tissue object_book",
  cars:
    "vehicle_car vehicle_bus vehicle_bicycle vehicle_train vehicle_taxi vehicle_motorcycle vehicle_truck vehicle_fire " +
    "vehicle_ambulance vehicle_tractor",
  dishes:
    "fruit vegetable food_egg clothing_hat object_bag object_cup object_bowl object_plate object_spoon object_kettle object_vase",
  groceries: `food fruit vegetable object clothing_socks ${MEAT}`,
  meals: "food",
  pairs: "clothing_shoes clothing_socks clothing_slippers clothing_boots object_chopsticks",
  seats:
    "furniture_chair furniture_stool furniture_rocking object_umbrella object_scissors object_comb object_broom",
  books: "object_book",
  sticks: `object_pencil object_toothbrush object_candle electronics_flashlight food_ice_cream ${FLOWERS}`,
  done: "action sport emotion",
  /** One half of a longer sentence: more than the name of a thing. */
  told: "action sport emotion weather time color",
} as const;

export type GapKind = keyof typeof GAP_KINDS;
