// @vitest-environment node
import { expect, test } from "vitest";
import { createLegalDocuments } from "../src/core/legal/documents";
import { readLegalSettings } from "../src/core/legal/settings";
import { createLegalPages } from "./legal-pages";

/**
 * The name holds signs that HTML reserves, and the policy's address has a scheme other than http,
 * so one set of settings serves both tests.
 */
const ENV = {
  VITE_OPERATOR_COMPANY_NAME: "Tea & <Talk>",
  VITE_OPERATOR_PRIVACY_EMAIL: "privacy@operator.example",
  VITE_APP_FILING_NUMBER: "备案 1",
  VITE_APP_FILING_REGISTER: "https://register.example/",
  VITE_SERVICE_TEXT_AI: "文字服务",
  VITE_SERVICE_TEXT_AI_POLICY: "javascript:alert(1)",
};

test("the pages say what the application says, with the operator's own details", () => {
  const pages = createLegalPages(ENV);
  // The order counts as well: the map keeps the one in which writePages lists its pages.
  expect([...pages.keys()]).toEqual([
    "terms.html",
    "privacy.html",
    "permissions.html",
    "account-deletion.html",
  ]);
  const documents = createLegalDocuments(readLegalSettings(ENV));
  for (const key of ["terms", "privacy"] as const) {
    // Undoes the escaping, so that the page can be searched for the texts as the documents hold
    // them.
    const page = pages
      .get(`${key}.html`)!
      .replaceAll("&amp;", "&")
      .replaceAll("&lt;", "<")
      .replaceAll("&gt;", ">");
    for (const { heading, body } of documents[key].sections) {
      // The signs around the text tie it to a whole element: a paragraph that is cut short or run
      // together with its neighbour isn't found.
      for (const text of [heading, ...body]) expect(page).toContain(`>${text}</`);
    }
  }
  expect(pages.get("account-deletion.html")).toContain("privacy@operator.example");
});

test("a setting can't bring its own markup or script into a page", () => {
  const page = createLegalPages(ENV).get("privacy.html")!;
  expect(page).toContain("Tea &amp; &lt;Talk&gt;");
  expect(page).toContain('<a href="https://register.example/"');
  // For such an address link() leaves only the words of the link, so the scheme appears nowhere on
  // the page.
  expect(page).not.toContain("javascript:");
});
