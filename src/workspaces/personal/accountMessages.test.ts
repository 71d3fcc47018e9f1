/*
 * Checks that messages of the account rules have a Cantonese wording. Most rows take the message
 * from the rule itself, so rewording a rule without its translation fails here.
 */
import { afterEach, expect, test } from "vitest";
import {
  setTrainingLanguage,
  validateAccountSecurityCode,
  validatePassword,
  validateRegistrationAge,
} from "@/core";
import { inReadersWords } from "./accountMessages";

// The language is shared by the whole module; left in Cantonese, it would break the next row's
// first expectation.
afterEach(() => setTrainingLanguage("mandarin"));

test.each([
  ["an empty password", validatePassword("").message],
  ["a short password", validatePassword("abc").message],
  ["no age", validateRegistrationAge("")],
  ["a child's age", validateRegistrationAge("13")],
  ["a short security code", validateAccountSecurityCode("abc").message],
  ["one like the name", validateAccountSecurityCode("lin12345", { username: "lin12345" }).message],
  ["one like the password", validateAccountSecurityCode("lin12345", { password: "lin12345" }).message],
  ["too many wrong security codes", "尝试次数过多，请一小时后再试，或联系管理员"],
])("the rule on %s is told in Cantonese, too", (_, message) => {
  // `inReadersWords` returns an unknown message unchanged, so a missing translation shows up as
  // equality after the switch.
  expect(inReadersWords(message!)).toBe(message);
  setTrainingLanguage("cantonese");
  expect(inReadersWords(message!)).not.toBe(message);
});
