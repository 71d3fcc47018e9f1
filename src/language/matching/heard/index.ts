export { describesThing } from "./description";
export { findMeant } from "./meant";
export { saysNotKnown } from "./notKnown";
export type { Meant } from "./types";
