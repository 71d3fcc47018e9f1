/*
 * Renders the sections of a legal text as optional headings with their paragraphs.
 */
import { Phrases } from "../ui/Phrases";
import type { LegalDocumentSection } from "./types";

type LegalSectionsProps = { sections: readonly LegalDocumentSection[]; headingLevel: 2 | 3 };

export function LegalSections({ sections, headingLevel }: LegalSectionsProps) {
  // The capital letter makes JSX read this as a variable that holds the tag, `h2` or `h3`, and not
  // as an element's own name. `as const` keeps the type to those two tags.
  const Heading = `h${headingLevel}` as const;
  return (
    // The documents exist in simplified characters only, whatever the page's own language.
    <div lang="zh-CN" className="grid gap-7">
      {sections.map((section, index) => (
        <section key={index} className="grid gap-3">
          {section.heading && (
            <Heading className="phrases text-lead">
              <Phrases text={section.heading} />
            </Heading>
          )}
          {section.body.map((paragraph, line) => (
            <p key={line} className="wrap-anywhere">
              {paragraph}
            </p>
          ))}
        </section>
      ))}
    </div>
  );
}
