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

test.each([
  { env: {}, says: "这段录音会在运营者自己的服务器上变成文字，不会交给别人。" },
  { env: { VITE_SERVICE_SPEECH_RECOGNITION: "某公司" }, says: "用来把说的话变成文字。处理方：某公司。" },
])("the privacy text tells who understands recordings: $says", ({ env, says }) => {
  const [services] = createLegalDocuments(readLegalSettings(env)).privacy.sections.filter(({ body }) =>
    body.some((text) => text.startsWith("语音识别：")),
  );
  expect(services!.body.filter((text) => text.startsWith("语音识别："))).toEqual([
    expect.stringContaining(says),
  ]);
});

test("a document that names the operator says so where the operator's details are missing", () => {
  const bare = createLegalDocuments(readLegalSettings({}));
  expect(bare.contact.sections[0]!.body).toHaveLength(5);
  expect(JSON.stringify(bare)).not.toMatch(/undefined|：。|：，/);
  expect(bare.contact.sections[0]!.body[0]).toBe("（运营者尚未填写）");
});
