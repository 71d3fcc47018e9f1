import { getUiStrings, isConnectionFailure, type UiStringKey } from "@/core";
import { type BackgroundField, joinBackgrounds, toBackground } from "./backgroundFields";
import type { CenterServices } from "./centerDeps";
import type { CenterPage, UploadTarget } from "./centerState";
import { centerText } from "./centerTexts";
import type { ReadDocument } from "./documentParts";
import { type DocumentKind, getDocumentKind } from "./documents";
import type { RecordForms } from "./recordForms";

type DocumentAi = Awaited<ReturnType<CenterServices["loadDocumentAi"]>>;

/** Its message is for the user. Any other error gets the words for what was tried. */
class ToldFailure extends Error {}

const OUTCOMES: Record<DocumentKind, { done: UiStringKey; failed: Parameters<typeof centerText>[0] }> = {
  word: { done: "wordParseSuccess", failed: "wordFailed" },
  pdf: { done: "pdfParseSuccess", failed: "pdfFailed" },
  image: { done: "imageParseSuccess", failed: "imageFailed" },
};

/** What the AI service answers when a document told it nothing. */
const NOTHING_READ = new Set(["", "无法提取评估内容", "无法识别练习表现内容"]);

/** Reads documents, photos and pasted texts into the practice background and the assessments. */
export function createDocumentForms(
  page: CenterPage,
  services: CenterServices,
  { keepAssessment, report }: Pick<RecordForms, "keepAssessment" | "report">,
) {
  const { getState, setUpload } = page;

  /** Whatever fails leaves the form, the pasted text and the file where they are, to be tried again. */
  async function read(
    target: UploadTarget,
    failure: string,
    task: (ai: DocumentAi, isStillHere: () => boolean) => Promise<() => unknown>,
  ) {
    const { user, uploads } = getState();
    if (!user || uploads[target].isReading) return;
    // It takes long enough for the user to leave, and for somebody else to come. Whoever has left the page and come
    // back finds the document there to be read again: with both answers kept, it would be filed twice.
    const isStillHere = () =>
      getState().user?.id === user.id &&
      services.getCurrentUser()?.id === user.id &&
      services.drafts.page === page;
    await page.startOver();
    setUpload(target, { isReading: true });
    try {
      const finish = await task(await services.loadDocumentAi(), isStillHere);
      if (isStillHere()) await finish();
    } catch (error) {
      console.error("[PersonalInfo] A document could not be read:", error);
      if (isStillHere()) page.refuse(describeFailure(error, failure));
    }
    if (getState().user?.id === user.id) setUpload(target, { isReading: false });
  }

  function tellIfCut(ai: DocumentAi, { parts, isCut }: ReadDocument): void {
    const isTooLong = parts.some((part) => "text" in part && ai.isDocumentCut(part.text));
    if (isCut || isTooLong) report({ warning: centerText("documentCut") });
  }

  /** What somebody typed stays as it is, whatever a document says in one part or another. */
  function fillBackground(...found: object[]): void {
    const background = joinBackgrounds(found.map(toBackground));
    if (Object.keys(background).length === 0) throw new Error("The AI read nothing out of the document.");
    const { forms, uploads } = getState();
    const { filled } = uploads.BACKGROUND;
    const isOpen = (field: BackgroundField) =>
      !forms.background[field].trim() || forms.background[field] === filled[field];
    const fields = (Object.keys(background) as BackgroundField[]).filter(isOpen);
    const fitting = Object.fromEntries(fields.map((field) => [field, background[field]]));
    page.setForm("background", fitting);
    setUpload("BACKGROUND", { filled: { ...filled, ...fitting } });
  }

  function joinSummaries(...summaries: string[]): string {
    const told = summaries.map((summary) => summary.trim()).filter((summary) => !NOTHING_READ.has(summary));
    if (told.length === 0) throw new Error("The AI read nothing out of the document.");
    return told.join("\n");
  }

  async function recognizeBackgroundText(): Promise<void> {
    const { text } = getState().uploads.BACKGROUND;
    const { recognitionFailed, recognitionSuccess } = getUiStrings();
    if (!text.trim()) return;
    await read("BACKGROUND", recognitionFailed, async (ai) => {
      const found = await ai.extractMedicalRecordFromText(text);
      return () => {
        fillBackground(found);
        setUpload("BACKGROUND", { text: "" });
        report({ success: recognitionSuccess });
        tellIfCut(ai, { parts: [{ text }] });
      };
    });
  }

  async function submitAssessmentText(): Promise<void> {
    const { text } = getState().uploads.ASSESSMENT;
    if (!text.trim()) return;
    await read("ASSESSMENT", centerText("assessmentFailed"), async (ai) => {
      // Where nobody sums it up, it is kept as it stands.
      const { texts: hasReader } = await ai.knowServices();
      const summary = hasReader ? joinSummaries(await ai.extractAssessmentInfoFromText(text)) : text.trim();
      return async () => {
        await keepAssessment(summary, centerText("assessmentAdded"));
        if (hasReader) tellIfCut(ai, { parts: [{ text }] });
        setUpload("ASSESSMENT", { text: "" });
      };
    });
  }

  /** The kind of a file that can be read; the user is told about any other. */
  function takeFile(target: UploadTarget, file: File): DocumentKind | null {
    if (getState().uploads[target].isReading) return null;
    const kind = getDocumentKind(file);
    if (kind) setUpload(target, { file });
    else page.refuse(getUiStrings().unsupportedFormat);
    return kind;
  }

  async function recognizeBackgroundFile(file: File): Promise<void> {
    const kind = takeFile("BACKGROUND", file);
    if (!kind) return;
    const { done, failed } = OUTCOMES[kind];
    await read("BACKGROUND", centerText(failed), async (ai, isStillHere) => {
      const document = await services.readDocument(file, kind).catch((error) => {
        // Such as one that was changed after it was chosen.
        const isUnread = kind === "pdf" && !isConnectionFailure(error);
        throw isUnread ? new ToldFailure(centerText("pdfUnread"), { cause: error }) : error;
      });
      // Of a PDF the same is asked, whether its pages are texts or pictures.
      const readText = kind === "pdf" ? ai.extractMedicalRecordFromPdf : ai.extractMedicalRecordFromText;
      const found = await ask(document, isStillHere, readText, ai.extractMedicalRecord);
      return () => {
        fillBackground(...found);
        setUpload("BACKGROUND", { file: null });
        report({ success: getUiStrings()[done] });
        tellIfCut(ai, document);
      };
    });
  }

  async function recognizeAssessmentFile(file: File): Promise<void> {
    const kind = takeFile("ASSESSMENT", file);
    if (!kind) return;
    await read("ASSESSMENT", getUiStrings().recognitionFailed, async (ai, isStillHere) => {
      const document = await services.readDocument(file, kind);
      const summaries = await ask(
        document,
        isStillHere,
        ai.extractAssessmentInfoFromText,
        ai.extractAssessmentInfo,
      );
      const summary = joinSummaries(...summaries);
      return async () => {
        await keepAssessment(summary, getUiStrings().recognitionSuccess);
        tellIfCut(ai, document);
        setUpload("ASSESSMENT", { file: null });
      };
    });
  }

  return {
    setUpload,
    recognizeBackgroundText,
    recognizeBackgroundFile,
    submitAssessmentText,
    recognizeAssessmentFile,
  };
}

function describeFailure(error: unknown, failure: string): string {
  if (error instanceof ToldFailure) return error.message;
  return isConnectionFailure(error) ? centerText("offline") : failure;
}

/** One part after the other, while somebody waits: a model on the operator's own machine reads no two at once. */
async function ask<Answer>(
  { parts }: ReadDocument,
  isStillHere: () => boolean,
  readText: (text: string) => Promise<Answer>,
  look: (data: string, mimeType: string) => Promise<Answer>,
): Promise<Answer[]> {
  const answers: Answer[] = [];
  for (const part of parts) {
    if (!isStillHere()) break;
    answers.push(await ("text" in part ? readText(part.text) : look(part.data, part.mimeType)));
  }
  return answers;
}
