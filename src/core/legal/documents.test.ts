/*
 * Checks how documents are looked up and how their wording follows the configuration. Apart from
 * the lookup, the tests build texts from small environments of their own, so the build's settings
 * don't affect them.
 */
import { expect, test } from "vitest";
import { createAppUseTexts } from "./appUse";
import { createLegalDocuments, getLegalDocument } from "./documents";
import { readLegalSettings } from "./settings";

// Only slashes at the ends are removed, so "/legal/privacy" is no key. "toString" makes sure that
// names inherited from Object don't count as documents.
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
  // Comparing the whole filtered list also proves that recognition is described once, either as
  // the operator's own or as an outside service.
  expect(services!.body.filter((text) => text.startsWith("语音识别："))).toEqual([
    expect.stringContaining(says),
  ]);
});

// The writing service gets no recordings and stays out; the company behind two steps is named
// once. Where `names` is undefined, the paragraph must be absent.
test.each([
  { env: {}, names: undefined },
  { env: { VITE_SERVICE_TEXT_AI: "某写作公司" }, names: undefined },
  {
    env: {
      VITE_SERVICE_TEXT_AI: "某写作公司",
      VITE_SERVICE_PRONUNCIATION: "某语音公司",
      VITE_SERVICE_STORAGE: "某语音公司",
    },
    names: "某语音公司",
  },
])("before the first start those are named who may get recordings: $names", ({ env, names }) => {
  const { permissions } = createAppUseTexts(readLegalSettings(env));
  const [line] = permissions.filter((text) => text.startsWith("可能处理录音的外部服务"));
  expect(line).toBe(names && `可能处理录音的外部服务：${names}。各项服务处理什么，见《隐私政策》。`);
});

test("a document that names the operator says so where the operator's details are missing", () => {
  const bare = createLegalDocuments(readLegalSettings({}));
  expect(bare.contact.sections[0]!.body).toHaveLength(5);
  expect(JSON.stringify(bare)).not.toMatch(/undefined|：。|：，/);
  expect(bare.contact.sections[0]!.body[0]).toBe("（运营者尚未填写）");
});
