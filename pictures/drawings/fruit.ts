import { type Drawings, fluent } from "../kit";

const fruit: Drawings = {
  apple: fluent("red-apple"),
  banana: fluent("banana"),
};

export default fruit;
