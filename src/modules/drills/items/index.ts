export { getNewAphasiaSessionItems, pickNewAphasiaItemIds } from "./session";
export { findNewAphasiaItem } from "./table";
