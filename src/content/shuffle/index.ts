export { fnv1aHash, randomShuffle, seededShuffle } from "./shuffle";
