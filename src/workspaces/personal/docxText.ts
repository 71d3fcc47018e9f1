/** What each element of a Word document adds to its text, by its name without the prefix. */
const TEXT_OF: Readonly<Record<string, string>> = { tab: "\t", br: "\n", cr: "\n" };
/** Settings of a paragraph name tabs of their own, and a fallback repeats what was said before it. */
const SILENT = new Set(["pPr", "rPr", "Fallback"]);

function readElement(element: Element): string {
  const name = element.localName;
  if (SILENT.has(name)) return "";
  if (name === "t") return element.textContent ?? "";
  const text = Array.from(element.children, readElement).join("");
  return (TEXT_OF[name] ?? "") + text + (name === "p" ? "\n" : "");
}

const ENTRY = 0x02014b50;
const END = 0x06054b50;
const DEFLATED = 8;

/** One file out of a ZIP archive, found through the directory at its end. */
async function unzip(archive: ArrayBuffer, wanted: string): Promise<ArrayBuffer> {
  const view = new DataView(archive);
  const read16 = (at: number) => view.getUint16(at, true);
  const read32 = (at: number) => view.getUint32(at, true);

  let end = archive.byteLength - 22;
  while (read32(end) !== END) end--;
  let entry = read32(end + 16);
  while (read32(entry) === ENTRY) {
    const [nameLength, extraLength, commentLength] = [28, 30, 32].map((at) => read16(entry + at));
    const name = new TextDecoder().decode(new Uint8Array(archive, entry + 46, nameLength));
    if (name === wanted) {
      const header = read32(entry + 42);
      const start = header + 30 + read16(header + 26) + read16(header + 28);
      const packed = new Blob([archive.slice(start, start + read32(entry + 20))]);
      if (read16(entry + 10) !== DEFLATED) return packed.arrayBuffer();
      return new Response(packed.stream().pipeThrough(new DecompressionStream("deflate-raw"))).arrayBuffer();
    }
    entry += 46 + nameLength! + extraLength! + commentLength!;
  }
  throw new Error(`The archive has no ${wanted}`);
}

/** The plain text of a Word document, one line a paragraph. Rejects when the file is none. */
export async function extractDocxText(file: Blob): Promise<string> {
  const xml = new TextDecoder().decode(await unzip(await file.arrayBuffer(), "word/document.xml"));
  const { documentElement } = new DOMParser().parseFromString(xml, "text/xml");
  return readElement(documentElement).trim();
}
