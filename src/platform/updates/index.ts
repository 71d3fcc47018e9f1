export { PhoneUpdateGate } from "./PhoneUpdateGate";
export { UpdateEntry } from "./UpdateEntry";
