import { GlobalWorkerOptions, getDocument, type PDFPageProxy } from "pdfjs-dist/legacy/build/pdf.mjs";
import { type DocumentPart, type ReadDocument, toPicture } from "../documentParts";
import { CharacterMaps } from "./characterMaps";
import { isDrawing, measurePictures } from "./pictures";

/** Small print can be read in it. */
const LONGEST_SIDE = 1600;
const JPEG_QUALITY = 0.7;
/** Each takes seconds to read. */
const MOST_PICTURES = 10;
/** Of a page. A logo or a seal is smaller, and says nothing that the text doesn't. */
const LARGE_PICTURE = 0.25;

/** A font without a table of its own gives parts of characters in place of those that look alike. */
const LOOKALIKES = /[\u2e80-\u2fdf]/g;

async function readText(page: PDFPageProxy): Promise<string> {
  const { items } = await page.getTextContent();
  return items
    .map((item) => ("str" in item ? item.str + (item.hasEOL ? "\n" : "") : ""))
    .join("")
    .replace(LOOKALIKES, (part) => part.normalize("NFKC"))
    .trim();
}

/** Whether the text tells only a part of the page: a scan has a stamp for text at best, and some text is drawn line by line. */
async function mustBeSeen(page: PDFPageProxy, text: string): Promise<boolean> {
  const { fnArray, argsArray } = await page.getOperatorList();
  const { width, height } = page.getViewport({ scale: 1 });
  return text
    ? measurePictures(fnArray, argsArray) > LARGE_PICTURE * width * height
    : fnArray.some(isDrawing);
}

async function draw(page: PDFPageProxy): Promise<DocumentPart> {
  const { width, height } = page.getViewport({ scale: 1 });
  const viewport = page.getViewport({ scale: LONGEST_SIDE / Math.max(width, height) });
  const canvas = document.createElement("canvas");
  Object.assign(canvas, { width: Math.round(viewport.width), height: Math.round(viewport.height) });
  // As for a printer: a page that is drawn for the screen waits until somebody looks.
  await page.render({ canvasContext: canvas.getContext("2d")!, viewport, intent: "print" }).promise;
  const picture = toPicture(canvas.toDataURL("image/jpeg", JPEG_QUALITY));
  // Safari keeps the memory of a canvas for long.
  canvas.width = 0;
  return picture;
}

/** The text of a PDF, and a picture of each page that has none. Rejects when it can't be read. */
export async function readPdf(file: Blob): Promise<ReadDocument> {
  const data = new Uint8Array(await file.arrayBuffer());
  const port = new Worker(new URL("./worker.side.ts", import.meta.url), { type: "module" });
  const failure = new Promise<never>((_, reject) => {
    port.onerror = ({ message }) => reject(new Error(message || "Failed to fetch the reader of PDFs"));
  });
  GlobalWorkerOptions.workerPort = port;
  const opening = getDocument({ data, CMapReaderFactory: CharacterMaps, isEvalSupported: false });
  const read = async (): Promise<ReadDocument> => {
    const pdf = await opening.promise;
    const texts: string[] = [];
    const pictures: DocumentPart[] = [];
    let isCut = false;
    for (let place = 1; place <= pdf.numPages; place++) {
      const page = await pdf.getPage(place);
      const text = await readText(page);
      if (!(await mustBeSeen(page, text))) texts.push(text);
      else if (pictures.length < MOST_PICTURES) pictures.push(await draw(page));
      else isCut = true;
      page.cleanup();
    }
    const text = texts.filter(Boolean).join("\n\n");
    return { parts: [...(text ? [{ text }] : []), ...pictures], isCut };
  };
  try {
    return await Promise.race([read(), failure]);
  } finally {
    port.terminate();
  }
}
