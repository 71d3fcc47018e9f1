/*
 * Checks the rewording of medical terms, in single texts and in nested results, and the sums of
 * error dimensions.
 */
import { expect, test } from "vitest";
import {
  addErrorDimensions,
  ERROR_TYPES,
  getErrorDimensions,
  rewriteMedicalTerms,
  rewriteMedicalTermsDeep,
} from ".";

// The English patterns match whole words in either case. An underscore belongs to the word, so
// "patient_id" stays, and "diagnoses" is not "diagnosis". 病人 has a single, simplified replacement,
// even within a traditional text.
test.each([
  ["治疗师", "指导者"],
  ["康復治療處方", "練習計劃建議"],
  ["這位病人", "這位练习者"],
  ["A Patient, two THERAPISTS.", "A learners, two guides."],
  ["diagnoses, patient_id, rehab.", "diagnoses, patient_id, practice."],
])("'%s' is reworded to '%s'", (text, reworded) => {
  expect(rewriteMedicalTerms(text)).toBe(reworded);
});

test("a whole AI result is reworded without touching its keys or the original", () => {
  const result = { 患者: [{ text: "患者", score: 3 }, null], done: true };
  expect(rewriteMedicalTermsDeep(result)).toEqual({ 患者: [{ text: "练习者", score: 3 }, null], done: true });
  expect(result.患者[0]).toEqual({ text: "患者", score: 3 });
});

test("every error type counts for one dimension at most", () => {
  // "constructor" is a name that plain objects inherit, so a careless lookup would find a function
  // under it.
  const total = [...ERROR_TYPES, "near_correct", "constructor"]
    .map(getErrorDimensions)
    .reduce(addErrorDimensions);
  expect(total).toEqual({ pronunciationErrors: 2, lexicalErrors: 3, attentionErrors: 3 });
});
