import { expect, test } from "vitest";
import { createLegalDocuments, getLegalDocument } from "./documents";
import { readLegalSettings } from "./settings";

test.each([
  ["privacy", "privacy"],
  ["/privacy/", "privacy"],
  ["", "terms"],
  ["/legal/privacy", "terms"],
  ["toString", "terms"],
])('"%s" opens the document %s', (given, key) => {
  expect(getLegalDocument(given).key).toBe(key);
});

test("a document that names the operator says so where the operator's details are missing", () => {
  const bare = createLegalDocuments(readLegalSettings({}));
  expect(bare.contact.sections[0]!.body).toHaveLength(5);
  expect(JSON.stringify(bare)).not.toMatch(/undefined|：。|：，/);
  expect(bare.contact.sections[0]!.body[0]).toBe("（运营者尚未填写）");
});
