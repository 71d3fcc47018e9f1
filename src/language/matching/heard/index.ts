export { describesThing } from "./description";
export { findLastAnswer } from "./lastAnswer";
export { findMeant } from "./meant";
export { saysNotKnown } from "./notKnown";
export { isTalk } from "./talk";
export type { Asked, Meant } from "./types";
