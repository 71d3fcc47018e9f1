export { type Despair, findDespair, findWorst } from "./findDespair";
