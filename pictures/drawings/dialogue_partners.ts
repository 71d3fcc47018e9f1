import type { Drawings } from "../kit";
import { PARTNERS, type PartnerName, portrait } from "../partners";

/** `female_waiter`, `male_waiter` and so on; the partner at home is the learner's own family. */
const dialoguePartners: Drawings = Object.fromEntries(
  (Object.keys(PARTNERS) as PartnerName[]).flatMap((name) => [
    [name === "spouse" ? "wife" : `female_${name}`, portrait(name, true)],
    [name === "spouse" ? "husband" : `male_${name}`, portrait(name, false)],
  ]),
);

export default dialoguePartners;
