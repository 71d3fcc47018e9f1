// @vitest-environment node
import { Converter } from "opencc-js";
import { describe, expect, test } from "vitest";
import type { TrainingLanguage } from "@/core";
import { getSceneTexts, PICTURE_SCENE_BANK } from "../scenes";
import { readAccount, SCENE_IDEAS } from ".";
import { getShareTold } from "./shareTold";
import { OFF_TOPIC, PARTIAL_ACCOUNTS, WHOLE_ACCOUNTS } from "./testAccounts";

const LANGUAGES = ["mandarin", "cantonese"] as const;

describe.each(LANGUAGES)("in %s", (language) => {
  // Goes through `readAccount`, so an account of another action gets only the share of its people.
  const share = (scene: number, account: string) => readAccount(scene, account, language).told;

  test("every scene's own sentence tells it, and so do its key words", () => {
    const untold = PICTURE_SCENE_BANK.flatMap((scene) => {
      const { description, reference } = getSceneTexts(scene, language);
      // 0.8 repeats `WHOLE` of the evaluation, which isn't exported: change both together.
      return [description, reference].filter((text) => share(scene.id, text) < 0.8);
    });
    // Comparing lists instead of counts makes a failure print the very texts that fell short.
    expect(untold).toEqual([]);
  });

  test("a whole account in somebody's own words counts as whole, for each scene", () => {
    // The order has to match too: the test of neighbouring scenes finds the scene before by its
    // index.
    expect(WHOLE_ACCOUNTS.map(({ scene }) => scene)).toEqual(PICTURE_SCENE_BANK.map(({ id }) => id));
    expect(WHOLE_ACCOUNTS.filter((account) => share(account.scene, account[language]) < 0.8)).toEqual([]);
  });

  test("it counts as whole in the other script too", () => {
    // Only the script changes, not the words, so the account is still read in its own language. It
    // passes because accounts and ideas are both brought into one script before they are compared.
    const convert = Converter(language === "mandarin" ? { from: "cn", to: "hk" } : { from: "hk", to: "cn" });
    expect(
      WHOLE_ACCOUNTS.filter((account) => share(account.scene, convert(account[language])) < 0.8),
    ).toEqual([]);
  });

  test("a part counts as a part", () => {
    // Of 5 ideas a part tells 1 to 3, since 4 / 5 is whole already. An account taken for another
    // action fails here even if its share fits.
    const misjudged = PARTIAL_ACCOUNTS.filter((account) => {
      const { told, isOther } = readAccount(account.scene, account[language], language);
      return isOther || told === 0 || told >= 0.8;
    });
    expect(misjudged).toEqual([]);
  });

  test("talk about something else tells nothing of any scene", () => {
    // A single idea told is a hit, so a word stem that is too short shows up here, with the
    // scene's id.
    const hits = OFF_TOPIC[language].flatMap((account) =>
      PICTURE_SCENE_BANK.filter(({ id }) => share(id, account) > 0).map(({ id }) => `${id}: ${account}`),
    );
    expect(hits).toEqual([]);
  });

  test("an account of one scene doesn't pass for the one before it", () => {
    const mistaken = WHOLE_ACCOUNTS.filter((account, i) => {
      // For the first account `at(-1)` wraps round to the last scene. Other pairs of scenes aren't
      // compared.
      const { id } = PICTURE_SCENE_BANK.at(i - 1)!;
      return share(id, account[language]) >= 0.8;
    });
    expect(mistaken).toEqual([]);
  });
});

test("every scene has 3 to 5 ideas", () => {
  const counts = PICTURE_SCENE_BANK.map(({ id }) => SCENE_IDEAS[id]!.length);
  // The threshold of 0.8 relies on these bounds: 4 of 5 ideas are whole, but 3 of 4 (0.75) and 2
  // of 3 aren't.
  expect([Math.min(...counts), Math.max(...counts)]).toEqual([3, 5]);
});

test.each<{ name: string; account: string; told: number; language?: TrainingLanguage }>([
  { name: "what is denied isn't told", account: "没有人在看书", told: 0 },
  { name: "nor is what he can't do", account: "他不会看书", told: 0 },
  { name: "a correction counts", account: "不是爷爷，是奶奶在看书", told: 1 },
  { name: "so does one without a pause", account: "不是小孩是奶奶看书", told: 1 },
  { name: "a doubt is no denial", account: "是不是奶奶在看书", told: 1 },
  { name: "pauses don't count", account: "奶……奶奶，看，看书", told: 1 },
  { name: "somebody tells who, once he does something", account: "有人在看书", told: 1 },
  { name: "but not by himself", account: "他……有人", told: 0 },
  { name: "another person is another person", account: "小男孩看书", told: 2 / 3 },
  { name: "a recognizer's simplified Cantonese", account: "婆婆睇紧书", language: "cantonese", told: 1 },
  { name: "Cantonese denied", account: "婆婆唔係睇緊書", language: "cantonese", told: 1 / 3 },
])("$name", ({ account, told, language = "mandarin" }) => {
  // This scene has three ideas, hence the thirds. 小男孩看书 tells two of them, 2 / 3; 有人在看书 tells the
  // same two and gets the third for its "somebody". 他……有人 tells none, so its "he" adds nothing.
  const grandmaReads = SCENE_IDEAS[106]!;
  // `toBe` may compare fractions exactly, because the code makes the same division of whole
  // numbers.
  expect(getShareTold(grandmaReads, account, language)).toBe(told);
});

// A case that expects `true` needs a scene of at most three ideas, one of which has a wording that
// the scene's title begins with. Without that, no action is ever taken for another.
test.each<{ scene: number; account: string; isOther: boolean; language?: TrainingLanguage }>([
  { scene: 3, account: "爷爷起床了在跑步", isOther: true },
  { scene: 3, account: "爷爷在跑", isOther: true },
  { scene: 3, account: "阿公跑緊步", isOther: true, language: "cantonese" },
  { scene: 3, account: "阿公喺度食飯", isOther: true, language: "cantonese" },
  // With the picture's own action it is only more.
  { scene: 3, account: "爷爷跑步累了，在睡", isOther: false },
  { scene: 3, account: "阿公瞓緊", isOther: false, language: "cantonese" },
  // The same is done to something else.
  { scene: 105, account: "她在吃饭", isOther: false },
  // What people do all the while, and things alone.
  { scene: 21, account: "奶奶坐着，看着前面", isOther: false },
  { scene: 3, account: "床，爷爷", isOther: false },
])(
  "scene $scene: $account tells another action: $isOther",
  ({ scene, account, isOther, language = "mandarin" }) => {
    expect(readAccount(scene, account, language).isOther).toBe(isOther);
  },
);
