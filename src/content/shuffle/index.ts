export { leaveOutCopies, type Question } from "./copies";
export { fnv1aHash, randomShuffle, seededShuffle } from "./shuffle";
