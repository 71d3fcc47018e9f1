import type { Concept, ConceptCategory } from "../concepts";

/** What one does with a thing, which decides the sentences that it fits into. */
export type SemanticClass =
  | "edible"
  | "drinkable"
  | "animal"
  | "portable"
  | "furniture"
  | "appliance"
  | "electronics"
  | "clothing"
  | "vehicle"
  | "body"
  | "place"
  | "nature";

const CLASS_OF_CATEGORY: Partial<Record<ConceptCategory, SemanticClass>> = {
  fruit: "edible",
  vegetable: "edible",
  food: "edible",
  animal: "animal",
  object: "portable",
  furniture: "furniture",
  appliance: "appliance",
  electronics: "electronics",
  clothing: "clothing",
  vehicle: "vehicle",
  body_part: "body",
  place: "place",
  nature: "nature",
  weather: "nature",
};

/** None for what no sentence names as a thing: acts, feelings, people, qualities, colours and numbers. */
export function getSemanticClass({ category, tags }: Concept): SemanticClass | undefined {
  return category === "food" && tags.includes("drink") ? "drinkable" : CLASS_OF_CATEGORY[category];
}
