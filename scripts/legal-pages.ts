/*
 * Renders the application's legal texts as four static HTML pages, returned by file name. The
 * settings read from `env` go into the same builders that the application's documents come from;
 * small helpers turn the resulting texts into escaped markup, writePages arranges them page by
 * page, and createLegalPages puts each page into one common frame. Strings in `content` are
 * finished markup that nothing escapes later, so a text or setting has to pass through a helper on
 * its way there.
 */
import { createHash } from "node:crypto";
import { readFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { APP_LEGAL_VERSION, PUBLIC_LEGAL_VERSION } from "../src/core/consent/legalVersions";
import { BUILT_IN_COMPONENTS, createAppUseTexts } from "../src/core/legal/appUse";
import { createLegalDocuments } from "../src/core/legal/documents";
import { type LegalSettings, readLegalSettings } from "../src/core/legal/settings";
import type { LegalDocumentSection } from "../src/core/legal/types";

/**
 * Taken from the place of this module, so the sources are found from whatever folder the build is
 * started.
 */
const ROOT = new URL("../", import.meta.url);
/**
 * Kept by hand: these files are hashed into the comment at the head of each page, and a path that
 * no longer exists makes readFileSync throw and stops the pages from being made.
 */
const SOURCES = [
  "src/core/consent/legalVersions.ts",
  "src/core/legal/appUse.ts",
  "src/core/legal/operator.ts",
  "src/core/legal/outsideServices.ts",
  "src/core/legal/privacy.ts",
  "src/core/legal/productScope.ts",
  "src/core/legal/settings.ts",
  "src/core/legal/terms.ts",
  "scripts/legal-pages.ts",
];

/**
 * The double quote is among them because link() also puts escaped text into an attribute.
 */
const ESCAPES: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;" };
/**
 * One pass over the text, so the ampersand that an escape brings in isn't escaped again: "a<b"
 * becomes "a&lt;b" and stays so. Calling it twice on one text would show the escapes to the
 * reader.
 */
const escapeHtml = (text: string): string => text.replace(/[&<>"]/g, (sign) => ESCAPES[sign]!);

/**
 * `kind` goes into the tag as it is; the one caller that gives it passes a fixed word.
 */
const paragraph = (text: string, kind?: string) =>
  `<p${kind ? ` class="${kind}"` : ""}>${escapeHtml(text)}</p>`;
const items = (texts: readonly string[]) => texts.map((text) => `<li>${escapeHtml(text)}</li>`).join("\n");
const list = (texts: readonly string[]) => `<ul>\n${items(texts)}\n</ul>`;
/**
 * Escapes the heading alone: `content` has to be markup already, such as what paragraph() and
 * list() return.
 */
const section = (heading: string, ...content: string[]) =>
  [`<h2>${escapeHtml(heading)}</h2>`, ...content].join("\n");
const link = (url: string, text: string) =>
  /^https?:\/\//.test(url)
    ? `<a href="${escapeHtml(url)}" target="_blank" rel="noopener noreferrer">${escapeHtml(text)}</a>`
    : escapeHtml(text);
/**
 * A section may come without a heading; the empty default gives escapeHtml a string to work on.
 */
const sections = (texts: readonly LegalDocumentSection[]) =>
  texts.map(({ heading = "", body }) => section(heading, ...body.map((text) => paragraph(text)))).join("\n");

/**
 * Made once as the module loads, since both versions are constants and depend on no setting.
 */
const VERSION_LINE = paragraph(
  `公共文案版本：${PUBLIC_LEGAL_VERSION}；App 附录版本：${APP_LEGAL_VERSION}`,
  "version",
);

/**
 * `title` and `heading` are plain text, which createLegalPages escapes; `content` is markup and is
 * joined in unchanged.
 */
type StaticPage = { title: string; heading: string; content: readonly string[] };

/**
 * The keys are the file names by which pages are asked for and written, so renaming one changes
 * its address.
 */
function writePages(settings: LegalSettings): Record<string, StaticPage> {
  const { operator, product, outsideServices } = settings;
  const documents = createLegalDocuments(settings);
  // Some of these texts stand on two pages: `gate.dataEnd` in the terms and the privacy policy,
  // `permissions` in the policy and on the page of permissions. A change to them shows in both.
  const { gate, terms, permissions } = createAppUseTexts(settings);
  const { privacyEmail, serviceEmail, servicePhone } = operator;

  return {
    "terms.html": {
      title: `${product.name}用户协议`,
      heading: `${product.name}用户协议与 App 使用说明`,
      content: [
        VERSION_LINE,
        sections(documents.terms.sections),
        section(
          "App 使用说明",
          ...[gate.purpose, gate.term, gate.dataEnd].map((text) => paragraph(text)),
          list(terms),
        ),
      ],
    },
    "privacy.html": {
      title: `${product.name}隐私政策`,
      heading: `${product.name}隐私政策与 App 附录`,
      content: [
        VERSION_LINE,
        `<div class="notice">
${paragraph(`运营者：${operator.companyName}`)}
${paragraph(`隐私邮箱：${privacyEmail}`)}
${paragraph(`客服邮箱：${serviceEmail}`)}
${paragraph(`客服电话：${servicePhone}`)}
<p>App备案号：${link(product.filingRegister, product.filingNumber)}</p>
</div>`,
        sections(documents.privacy.sections),
        section("App 权限、SDK、安装与更新附录", list(permissions)),
        section(
          "App 内置组件与第三方处理方",
          paragraph("下面的组件在你的设备上运行："),
          list(BUILT_IN_COMPONENTS.map(({ name, role, data }) => `${name}：${role}。涉及的数据：${data}。`)),
          paragraph("下面的处理方受我们委托处理数据："),
          `<ul>
${outsideServices
  .map(
    ({ title, name, when, data, policyUrl }) =>
      `<li>${escapeHtml(`${title}（${name}）：${when}，处理${data}。`)}${
        policyUrl ? link(policyUrl, "查看对方的隐私政策") : ""
      }</li>`,
  )
  .join("\n")}
</ul>`,
        ),
        section("App 数据权利说明", paragraph(gate.dataEnd)),
      ],
    },
    "permissions.html": {
      title: `${product.name}权限与 SDK 说明`,
      heading: "权限、SDK、安装与更新说明",
      content: [
        VERSION_LINE,
        paragraph(
          `应用名称：${product.name}。包名：${product.packageName}。App备案号：${product.filingNumber}。应用声明的权限有：网络、麦克风，以及安装自己的更新。应用不申请摄像头、相册或存储权限。`,
        ),
        list(permissions),
        section("内置组件清单", list(BUILT_IN_COMPONENTS.map(({ name, role }) => `${name}：${role}。`))),
        paragraph("你可以随时在手机的系统设置里关闭麦克风权限。关闭后，不需要录音的练习照常可用。"),
      ],
    },
    "account-deletion.html": {
      title: `${product.name}删除与注销说明`,
      heading: "个人信息删除、撤回同意与账号注销",
      content: [
        paragraph(
          `产品：${product.name}；隐私邮箱：${privacyEmail}；客服邮箱：${serviceEmail}；客服电话：${servicePhone}`,
        ),
        `<ol>
${items([
  `写信到${privacyEmail}提出申请，说明用户名，以及要删除信息、撤回同意还是注销账号。登录不了也可以申请。`,
  "客服会核对你的身份，例如请你回答与账号有关的问题。客服不会向你要密码，也请不要把密码写在信里。",
  "客服会和你确认范围：只删除一部分信息，还是注销整个账号。",
  "开始执行之前，你可以随时写信撤回申请。执行以后不能恢复，请先保存好自己需要的记录。",
  "注销账号会删除云端的个人资料、练习背景、评估记录、练习记录、练习计划和录音。法律要求保留的信息会单独保存，到期删除。",
  "我们在15个工作日内答复处理结果。",
  "每次申请，我们会记下申请时间、申请内容、身份核对结果、处理人和处理结果，用来证明申请已经处理。",
  "在应用里撤回本机的同意，只清除这台设备上的同意记录，不会删除云端数据。要删除云端数据，请按上面的步骤申请。",
])}
</ol>`,
      ],
    },
  };
}

/** The text of each file by its name; `env` holds the settings that the build gives to the application, too. */
export function createLegalPages(env: Record<string, string | undefined>): Map<string, string> {
  // Reads the sources anew at every call. All pages carry the same list, so an edit to one source
  // changes the head of every page, even where its text stays the same.
  const digests = SOURCES.map((source) => {
    // Hashes the bytes of the file, so other line endings also give another digest.
    const digest = createHash("sha256").update(readFileSync(fileURLToPath(new URL(source, ROOT))));
    return `  ${source} sha256:${digest.digest("hex")}`;
  });
  const pages = Object.entries(writePages(readLegalSettings(env)));
  return new Map(
    pages.map(([file, { title, heading, content }]) => [
      file,
      `<!-- Generated by the build. Change these sources instead:
${digests.join("\n")}
-->
<!doctype html>
<html lang="zh-CN">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(title)}</title>
<link rel="icon" href="/icon.svg" type="image/svg+xml">
<link rel="stylesheet" href="/legal/legal.css">
</head>
<body>
<main>
<a class="back" href="/">← 返回应用</a>
<article>
<h1>${escapeHtml(heading)}</h1>
${content.join("\n")}
</article>
</main>
</body>
</html>
`,
    ]),
  );
}
