export { describesThing } from "./description";
export { findMeant } from "./meant";
export { saysNotKnown } from "./notKnown";
export type { Asked, Meant } from "./types";
