/*
 * Checks the stored preference, the choice of dialect, the renaming of saved modules and the two
 * text tables through the exports of the locale index. Cases write JSON under the preference's key
 * or call `setTrainingLanguage`, then read the result back. The store is emptied before each case,
 * but the current user is not, so the cases that depend on one set it themselves.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { setCurrentUser, type UserProfile } from "../accounts";
import {
  getActiveDialect,
  getLanguagePreference,
  getUiStrings,
  getUserDialectLabel,
  LANGUAGE_CHANGED_EVENT,
  localizeModuleName,
  setTrainingLanguage,
  type TrainingLanguage,
  UI_STRINGS_ZH_CN,
  UI_STRINGS_ZH_HK,
} from ".";

/**
 * The same key as the unexported `STORE_KEY` in `preference.ts`; the two must change together.
 */
const PREFERENCE = "aphasia_lang_preference";

beforeEach(() => localStorage.clear());

describe("the stored preference", () => {
  // An empty string is read as "null", "{broken" fails to parse, and an array or a bare string is
  // no record, so nothing is spread over the defaults.
  test.each(["", "{broken", "null", "[1]", '"text"'])("%j reads as the defaults", (stored) => {
    localStorage.setItem(PREFERENCE, stored);
    expect(getLanguagePreference()).toEqual({
      trainingLanguage: "mandarin",
      nativeDialect: "mandarin",
      dialectAssistEnabled: true,
      uiLanguage: "zh-CN",
    });
  });

  test("a change keeps the other fields, and every listener already reads it", () => {
    // `later` is a field that the code doesn't know; it has to survive both saves.
    localStorage.setItem(PREFERENCE, JSON.stringify({ nativeDialect: "sichuan", later: 1 }));
    // What the listener returns is worked out during the dispatch, so it shows what the store held
    // at that moment.
    const seen = vi.fn((event: Event) => [getUiStrings().loading, (event as CustomEvent).detail]);
    window.addEventListener(LANGUAGE_CHANGED_EVENT, seen);
    setTrainingLanguage("cantonese");
    // An unknown language is stored as Mandarin, while the event's detail still carries the word
    // as it was passed.
    setTrainingLanguage("klingon" as TrainingLanguage);
    window.removeEventListener(LANGUAGE_CHANGED_EVENT, seen);

    expect(seen).toHaveNthReturnedWith(1, ["載入中...", "cantonese"]);
    expect(seen).toHaveNthReturnedWith(2, ["加载中...", "klingon"]);
    expect(JSON.parse(localStorage.getItem(PREFERENCE)!)).toEqual({
      trainingLanguage: "mandarin",
      uiLanguage: "zh-CN",
      nativeDialect: "sichuan",
      dialectAssistEnabled: true,
      later: 1,
    });
  });
});

// The user's dialect goes before the stored `nativeDialect`, and switched-off assistance or
// Cantonese training overrides both. In the row with two places Shanghai is written first, yet the
// answer is "sichuan": the table's order decides, not the text's.
test.each([
  { name: "nothing stored", preference: {}, user: null, assisted: undefined },
  { name: "a native dialect", preference: { nativeDialect: "jiangsu" }, user: null, assisted: "jiangsu" },
  {
    name: "Cantonese is no dialect",
    preference: { nativeDialect: "cantonese" },
    user: null,
    assisted: undefined,
  },
  {
    name: "the user's own dialect comes first",
    preference: { nativeDialect: "jiangsu" },
    user: { dialect: "hubei" },
    assisted: "hubei",
  },
  {
    name: "assistance switched off",
    preference: { nativeDialect: "sichuan", dialectAssistEnabled: false },
    user: { dialect: "hubei" },
    assisted: undefined,
  },
  {
    name: "the user's own words, in the order of the keyword table",
    preference: {},
    user: { dialect: "上海长大，住在成都" },
    assisted: "sichuan",
  },
  { name: "standard Mandarin", preference: {}, user: { dialect: "mandarin" }, assisted: undefined },
  {
    name: "none while Cantonese is practised",
    preference: { trainingLanguage: "cantonese" },
    user: { dialect: "sichuan" },
    assisted: undefined,
  },
])("dialect to assist: $name", ({ preference, user, assisted }) => {
  localStorage.setItem(PREFERENCE, JSON.stringify(preference));
  // A null user goes through as null, so the row runs with nobody signed in.
  setCurrentUser(user && ({ id: "u1", ...user } as UserProfile));
  expect(getActiveDialect()).toBe(assisted);
});

// Cantonese training outranks the dialect, and words that match no known dialect are shown as they
// were written.
test.each([
  [null, ""],
  [{ trainingLanguage: "cantonese", dialect: "sichuan" }, "粤语"],
  [{ dialect: "sichuan" }, "四川话"],
  [{ dialect: "闽南话" }, "闽南话"],
  [{ dialect: "mandarin" }, "普通话"],
])("the dialect of %j is shown as %j", (user, label) => {
  expect(getUserDialectLabel(user)).toBe(label);
});

// "图片命名" is no alias and gets its Cantonese name from the trainings. "toString" guards against
// looking a name up as an object's property, which would find an inherited function.
test.each([
  ["构音训练（口肌）", "構音語音"],
  ["單詞理解", "詞彙理解"],
  ["词语复述", "詞語複述"],
  ["自由练习", "自由练习"],
  ["toString", "toString"],
  ["图片命名", "圖片命名"],
  ["", ""],
])("the saved module %j is shown as %j in Cantonese", (saved, shown) => {
  setTrainingLanguage("cantonese");
  expect(localizeModuleName(saved)).toBe(shown);
});

describe("the two text tables", () => {
  test("hold the same 401 keys, and both keep the placeholders", () => {
    const keys = Object.keys(UI_STRINGS_ZH_CN);
    // A key that appears in two of the merged text groups counts once, so a clash lowers this
    // number too.
    expect(keys).toHaveLength(401);
    expect(Object.keys(UI_STRINGS_ZH_HK)).toEqual(keys);
    for (const strings of [UI_STRINGS_ZH_CN, UI_STRINGS_ZH_HK]) {
      expect(strings.welcomeUser).toContain("{name}");
      expect(strings.attemptsCount).toContain("{n}");
      // The space at the end belongs to the text; trimming it fails here.
      expect(strings.accumulated).toMatch(/ $/);
    }
  });

  test("the Cantonese table holds no simplified characters", () => {
    // Only the characters listed here are caught. Without a "g" flag the pattern keeps no position
    // from one text to the next.
    const simplified =
      /[们这个说话语训练习谈读写听见开关时间进动还让请谁么样对问题录输选择错误难级强图视频觉务医疗获须预设传压缩现尝试岁词]/;
    expect(Object.entries(UI_STRINGS_ZH_HK).filter(([, text]) => simplified.test(text))).toEqual([]);
  });
});
