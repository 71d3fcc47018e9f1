/*
 * Joins the words, pictures and portraits of the scenes into one list, DIALOGUE_SCENARIOS, when
 * the module loads. The banks hold the words by id, ORDER adds the sequence, the picture and the
 * partner, and buildInstruction writes the partner's task in both languages. At run time getScene
 * picks one scene and narrows it to one language, so its callers needn't choose between paired
 * fields.
 */
import type { TrainingLanguage } from "@/core";
import { CARE_SCENES } from "./care.bank";
import { FOOD_SCENES } from "./food.bank";
import { PEOPLE_SCENES } from "./people.bank";
import { buildInstruction } from "./prompt";
import { SERVICE_SCENES } from "./services.bank";
import { SHOP_SCENES } from "./shops.bank";
import { TRAVEL_SCENES } from "./travel.bank";
import type { DialogueScenario } from "./types";

export { buildScenarioSystemPrompt } from "./prompt";
export type { DialogueScenario } from "./types";

/**
 * An id must be unique across the banks: a later one would silently replace an earlier scene of
 * the same id.
 */
const SCENES = {
  ...FOOD_SCENES,
  ...SHOP_SCENES,
  ...SERVICE_SCENES,
  ...TRAVEL_SCENES,
  ...CARE_SCENES,
  ...PEOPLE_SCENES,
};

/**
 * Follows the banks' own keys. A scene that stands in a bank but not in ORDER still compiles, yet
 * doesn't reach the list.
 */
type SceneId = keyof typeof SCENES;

/** In the order of the menu: each scene, its picture and whose portraits its partner has. */
const ORDER: readonly (readonly [id: SceneId, picture: string, partner: string])[] = [
  ["supermarket", "dialogue_supermarket", "cashier"],
  ["library", "scene_borrowbook", "librarian"],
  ["park", "talking", "neighbour"],
  ["family", "scene_breakfast", "spouse"],
  ["restaurant", "scene_ordermeal", "waiter"],
  ["bakery", "dialogue_bakery", "baker"],
  ["fruitshop", "dialogue_fruitshop", "grocer"],
  ["taxi", "scene_taxi", "driver"],
  ["parcelpickup", "dialogue_parcelpickup", "courier"],
  ["barber", "gettinghaircut", "barber"],
  ["communityevent", "dialogue_communityevent", "organiser"],
  ["postoffice", "dialogue_postoffice", "clerk"],
  ["hotel", "scene_hotelcheckin", "receptionist"],
  ["bank", "scene_bankcounter", "banker"],
  ["emergency", "dialogue_emergency", "operator"],
  ["reunion", "dialogue_reunion", "friend"],
  ["breakfast", "dialogue_breakfast", "cook"],
  ["milktea", "dialogue_milktea", "barista"],
  ["busstop", "scene_waitbus", "passenger"],
  ["reception", "dialogue_reception", "receptionist"],
  ["convenience", "dialogue_convenience", "cashier"],
  ["laundryshop", "dialogue_laundryshop", "shopkeeper"],
  ["photocopy", "dialogue_photocopy", "shopkeeper"],
  ["parking", "dialogue_parking", "attendant"],
  ["hotpot", "dialogue_hotpot", "waiter"],
  ["market", "dialogue_market", "grocer"],
  ["subway", "dialogue_subway", "conductor"],
  ["eyeshop", "scene_eyetest", "optician"],
  ["hospital_inquiry", "dialogue_hospital_inquiry", "greeter"],
  ["dental_inquiry", "dialogue_dental_inquiry", "receptionist"],
  ["pharmacy_pickup", "dialogue_pharmacy_pickup", "pharmacist"],
  ["medicine_notice", "dialogue_medicine_notice", "pharmacist"],
  ["repairphone", "dialogue_repairphone", "repairer"],
  ["tailor", "dialogue_tailor", "tailor"],
  ["shoerepair", "dialogue_shoerepair", "repairer"],
  ["delivery", "dialogue_delivery", "courier"],
  ["practice_room", "dialogue_practice_room", "guide"],
  ["realestate", "dialogue_realestate", "agent"],
  ["govhall", "dialogue_govhall", "official"],
  ["parenttalk", "scene_parentchild", "teacher"],
  ["visitfriend", "dialogue_visitfriend", "friend"],
  ["complaint", "dialogue_complaint", "operator"],
  ["weddingbanquet", "dialogue_weddingbanquet", "relative"],
  ["newyear", "dialogue_newyear", "relative"],
];

/**
 * Takes the bare name, without folder or ending: "talking" becomes /images/talking.jpg.
 */
const toPath = (picture: string) => `/images/${picture}.jpg`;

/** At home the partner is the learner's own family. */
const getPortraits = (partner: string): DialogueScenario["avatar"] =>
  partner === "spouse"
    ? { male: toPath("husband"), female: toPath("wife") }
    : { male: toPath(`male_${partner}`), female: toPath(`female_${partner}`) };

/**
 * Keeps the sequence of ORDER. Its first entry, for example, takes its words from
 * SCENES.supermarket, its picture from /images/dialogue_supermarket.jpg and its portraits from
 * male_cashier and female_cashier.
 */
export const DIALOGUE_SCENARIOS: readonly DialogueScenario[] = ORDER.map(([id, picture, partner]) => {
  const { mandarin, cantonese } = SCENES[id];
  // The bank decides this, not the wording of the id. It moves the length rule within the
  // instruction.
  const isCare = id in CARE_SCENES;
  return {
    id,
    name: mandarin.name,
    nameHant: cantonese.name,
    role: mandarin.role,
    roleHant: cantonese.role,
    img: toPath(picture),
    avatar: getPortraits(partner),
    intro: mandarin.intro,
    introHant: cantonese.intro,
    instruction: buildInstruction(mandarin, "mandarin", isCare),
    instructionHant: buildInstruction(cantonese, "cantonese", isCare),
  };
});

/** What a scene shows and says in one language. */
export interface SpokenScene {
  /**
   * The scene that was found, which isn't the one asked for when that id is unknown.
   */
  id: string;
  name: string;
  role: string;
  /**
   * The instruction quotes these words, so both have to be in the same language.
   */
  intro: string;
  /**
   * The scene's part only; buildScenarioSystemPrompt puts the general rules before it.
   */
  instruction: string;
  /** The same in both languages. */
  picture: { src: string; alt: string };
  /**
   * getScene fills it with the female portrait, which in the family scene is the wife's.
   */
  portrait: string;
}

export function getScene(id: string, language: TrainingLanguage): SpokenScene {
  // An unknown id gives the first scene instead of failing. The exclamation mark holds as long as
  // ORDER has an entry.
  const scene = DIALOGUE_SCENARIOS.find((scenario) => scenario.id === id) ?? DIALOGUE_SCENARIOS[0]!;
  // Anything but Cantonese reads the Mandarin fields.
  const isCantonese = language === "cantonese";
  return {
    id: scene.id,
    name: isCantonese ? scene.nameHant : scene.name,
    role: isCantonese ? scene.roleHant : scene.role,
    intro: isCantonese ? scene.introHant : scene.intro,
    instruction: isCantonese ? scene.instructionHant : scene.instruction,
    picture: { src: scene.img, alt: scene.name },
    portrait: scene.avatar.female,
  };
}
