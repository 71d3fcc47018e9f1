// @vitest-environment node
import { expect, test } from "vitest";
import { findSimplified, findTraditional } from "@/language/text/scriptFaults";
import { AI_GOVERNANCE_PROMPT } from "@/speech";
import { drawingGroups } from "../../../../../pictures/index";
import { buildScenarioSystemPrompt, DIALOGUE_SCENARIOS, type DialogueScenario } from ".";

/**
 * The order counts as well as the names: the test compares the whole string, so a new scene needs
 * its id at the same place as in ORDER.
 */
const IDS =
  "supermarket library park family restaurant bakery fruitshop taxi parcelpickup barber communityevent postoffice hotel bank emergency reunion breakfast milktea busstop reception convenience laundryshop photocopy parking hotpot market subway eyeshop hospital_inquiry dental_inquiry pharmacy_pickup medicine_notice repairphone tailor shoerepair delivery practice_room realestate govhall parenttalk visitfriend complaint weddingbanquet newyear";

/**
 * Finds written Mandarin in a Cantonese text. The lookarounds spare words that Cantonese shares,
 * such as 其他, 的士 and 但是, while 他 or 是 alone is reported.
 */
const MANDARIN_WORDS = /[在她它們這哪嗎]|什麼|怎麼|沒有|(?<!結|其)他(?!們)|的(?!士)|(?<!利|但|或|凡)是/;

/**
 * The keys of all drawing groups in one set. They have neither folder nor ending, so findFaults
 * cuts both from a path before it looks.
 */
const drawn = new Set(Object.values(await drawingGroups()).flatMap(Object.keys));

/** What an author must mend in a scene. */
function findFaults(scene: DialogueScenario): string[] {
  const { id, name, nameHant, role, roleHant, intro, introHant, instruction, instructionHant } = scene;
  const pictures = [scene.img, scene.avatar.male, scene.avatar.female];
  // Goes by the ending of the id and so doesn't lean on the care bank that is being checked.
  // parcelpickup has no underscore and counts as an everyday scene.
  const isCare = /_(inquiry|pickup|notice)$/.test(id);
  // Index 0 is the task, 1 the heading, 2 to 6 the rules, 7 the empty line and 8 the opening.
  const lines = [instruction.split("\n"), instructionHant.split("\n")];
  const simplified = name + role + intro + instruction;
  const traditional = nameHant + roleHant + introHant + instructionHant;
  // Each condition is true when something is wrong. All of them are worked out, so one run names
  // every fault found in a scene. In the first, the 21 counts punctuation too, the 7 only letters.
  const checks: readonly (readonly [isWrong: boolean, fault: string])[] = [
    [
      [intro, introHant].some((text) => text.length > 21 || text.replace(/\P{L}/gu, "").length < 7),
      "the first words are 7 to 21 characters long",
    ],
    [
      intro === introHant || name.length > 7,
      "the Cantonese text repeats the Mandarin one, or a name is long",
    ],
    [
      lines.some(
        (all) =>
          all.length !== 9 || all[7] !== "" || !all.slice(2, 7).every((l, i) => l.startsWith(`${i + 1}. `)),
      ),
      "an instruction has nine lines, five of them numbered",
    ],
    [
      lines.some(
        (all) => !all[isCare ? 5 : 4]?.includes("15個字") && !all[isCare ? 5 : 4]?.includes("15个字"),
      ),
      "the limit of 15 characters stands in its place",
    ],
    [
      !instruction.includes(intro) || !instructionHant.includes(introHant),
      "the partner doesn't know its first words",
    ],
    [
      pictures.some((path) => !drawn.has(path.slice("/images/".length, -".jpg".length))),
      `a picture is missing: ${pictures}`,
    ],
    [findTraditional(simplified) !== "", `traditional: ${findTraditional(simplified)}`],
    [findSimplified(traditional) !== "", `simplified: ${findSimplified(traditional)}`],
    [
      MANDARIN_WORDS.test(traditional),
      `Mandarin in the Cantonese text: ${MANDARIN_WORDS.exec(traditional)?.[0]}`,
    ],
  ];
  // The id in front tells which scene to mend when the list isn't empty.
  return checks.filter(([isWrong]) => isWrong).map(([, fault]) => `${id}: ${fault}`);
}

test("44 scenes say in both languages who the partner is, and show them", () => {
  expect(DIALOGUE_SCENARIOS.map(({ id }) => id).join(" ")).toBe(IDS);
  expect(DIALOGUE_SCENARIOS.flatMap(findFaults)).toEqual([]);
  // Counts different values, so a name or picture used twice brings the result below 44.
  const count = (read: (scene: DialogueScenario) => string) => new Set(DIALOGUE_SCENARIOS.map(read)).size;
  expect([count((s) => s.name), count((s) => s.nameHant)]).toEqual([44, 44]);
  // Roles may repeat, as several scenes have the same kind of partner, but both languages must
  // repeat them equally often.
  expect([count((s) => s.role), count((s) => s.roleHant)]).toEqual([35, 35]);
  expect(count((s) => s.img)).toBe(44);
});

test("a partner is told the wording standard first, then the scene", () => {
  // Compared as a whole, so that a changed order or a lost blank line shows.
  expect(buildScenarioSystemPrompt("你是店员。")).toBe(`${AI_GOVERNANCE_PROMPT}
你是非医疗的情景语言练习对话伙伴，只围绕生活场景进行角色扮演、练习反馈、练习建议和鼓励性提示。
请使用“练习者”“指导者”等中性称谓，并遵守上方 AI 治理边界。

情景任务：
你是店员。`);
});
