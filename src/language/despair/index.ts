export { speaksOfDespair } from "./speaksOfDespair";
