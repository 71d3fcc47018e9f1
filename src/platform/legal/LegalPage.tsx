/*
 * Shows one legal document, chosen by the last part of the page's path, under a button that leads
 * back. The button's words and goBack both go by the from=registration query, so a reader who came
 * from the form is told of the form.
 */
import { ArrowLeft, FileText } from "lucide-react";
import { getLegalDocument, LegalSections } from "@/core/legal";
import { Button, Card } from "@/core/ui";
import { goBack, isFromRegistration, readDocumentKey } from "./wayBack";

/** A legal document on a page of its own. */
export default function LegalPage() {
  // Read while rendering, so the page needs a window, and a changed path shows only with the next
  // render.
  const { title, sections } = getLegalDocument(readDocumentKey(window.location.pathname));
  return (
    <main
      lang="zh-CN"
      className="mx-auto grid max-w-3xl gap-4 px-4 pt-[max(1.5rem,env(safe-area-inset-top))] pb-6 md:gap-6 md:py-10"
    >
      <Button
        look="quiet"
        icon={ArrowLeft}
        onClick={() => goBack()}
        className="justify-self-start print:hidden"
      >
        {isFromRegistration(window.location) ? "返回注册页" : "返回应用"}
      </Button>
      <Card className="grid gap-6">
        <h1 className="flex items-center gap-3 text-prompt leading-tight md:text-title">
          <FileText aria-hidden className="size-8 shrink-0 text-brand" />
          {title}
        </h1>
        <LegalSections sections={sections} headingLevel={2} />
      </Card>
    </main>
  );
}
