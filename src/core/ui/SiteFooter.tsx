import { LEGAL_LINKS, LegalDocumentLink, OPERATOR_INFO } from "../legal";
import { classes } from "./classes";

type SiteFooterProps = { isCantonese?: boolean; className?: string };

export function SiteFooter({ isCantonese = false, className = "" }: SiteFooterProps) {
  const rights = isCantonese ? "版權所有" : "版权所有";
  // Filtering before joining drops an empty company name without leaving a double space. The year
  // is read at each render.
  const line = ["©", new Date().getFullYear(), OPERATOR_INFO.companyName, rights].filter(Boolean).join(" ");
  return (
    <footer className={classes("py-2 text-center text-note text-muted", className)}>
      <p>{line}</p>
      <p className="flex flex-wrap justify-center">
        {LEGAL_LINKS.map(({ key, label }) => (
          <LegalDocumentLink
            key={key}
            documentKey={key}
            title={<span lang="zh-CN">{label}</span>}
            className="min-h-touch rounded-chip px-2.5 hover:underline"
          />
        ))}
      </p>
    </footer>
  );
}
