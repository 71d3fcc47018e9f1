export { pickToneItemIds } from "./tones/items";
export { pickTongueTwisterItemIds } from "./twisters/items";
