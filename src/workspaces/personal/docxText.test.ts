/*
 * Checks that text comes out of a Word archive in reading order, and that files which are no such
 * archive are rejected. A small ZIP writer builds the archives in memory, so the reader's search
 * from the end, its walk through the directory and its inflating all run on real bytes.
 */
import { deflateRawSync } from "node:zlib";
import { expect, test } from "vitest";
import { extractDocxText } from "./docxText";

/**
 * Holds a tab setting beside a real tab, a word split over two runs in a table, and a choice with
 * its fallback.
 */
const XML = `<?xml version="1.0" encoding="UTF-8" standalone="yes"?>
<w:document xmlns:w="http://schemas.openxmlformats.org/wordprocessingml/2006/main"
  xmlns:mc="http://schemas.openxmlformats.org/markup-compatibility/2006"><w:body>
<w:p><w:pPr><w:tabs><w:tab w:val="left" w:pos="720"/></w:tabs></w:pPr><w:r><w:t>姓名</w:t><w:tab/><w:t>林美华</w:t></w:r></w:p>
<w:tbl><w:tr><w:tc><w:p><w:r><w:t xml:space="preserve">命名 </w:t></w:r><w:r><w:t>8/10</w:t></w:r></w:p></w:tc></w:tr></w:tbl>
<w:p><mc:AlternateContent><mc:Choice><w:r><w:t>复述良好</w:t></w:r></mc:Choice><mc:Fallback><w:r><w:t>复述良好</w:t></w:r></mc:Fallback></mc:AlternateContent></w:p>
</w:body></w:document>`;

/** An archive as Word writes it: compressed, and with the sizes in the directory at its end only. */
function zip(files: Record<string, string>): Blob {
  const parts: Buffer[] = [];
  const directory: Buffer[] = [];
  let offset = 0;
  for (const [name, text] of Object.entries(files)) {
    const data = deflateRawSync(Buffer.from(text));
    const header = Buffer.alloc(30);
    header.writeUInt32LE(0x04034b50, 0);
    header.writeUInt16LE(8, 8);
    header.writeUInt16LE(name.length, 26);
    const entry = Buffer.alloc(46);
    entry.writeUInt32LE(0x02014b50, 0);
    entry.writeUInt16LE(8, 10);
    // The header before the data keeps zero for this size, so a reader has to take it from here.
    entry.writeUInt32LE(data.length, 20);
    entry.writeUInt16LE(name.length, 28);
    entry.writeUInt32LE(offset, 42);
    directory.push(entry, Buffer.from(name));
    parts.push(header, Buffer.from(name), data);
    // Counts characters as bytes, which holds while the names are ASCII.
    offset += 30 + name.length + data.length;
  }
  const end = Buffer.alloc(22);
  end.writeUInt32LE(0x06054b50, 0);
  end.writeUInt32LE(offset, 16);
  return new Blob([...parts, ...directory, end].map((part) => new Uint8Array(part)));
}

test("a Word document gives its text in reading order, nothing twice", async () => {
  const document = zip({ "[Content_Types].xml": "<Types/>", "word/document.xml": XML });
  expect((await extractDocxText(document)).split(/\n+/)).toEqual(["姓名\t林美华", "命名 8/10", "复述良好"]);
});

// The first has a directory without the wanted name. The second is 24 bytes long, so the search
// for the end starts at 2 and runs below 0, where DataView throws; the empty one starts at -22.
test.each([
  ["another archive", zip({ "xl/workbook.xml": "<workbook/>" })],
  ["no archive at all", new Blob(["%PDF-1.7 renamed by hand"])],
  ["an empty file", new Blob([])],
])("%s is refused", async (_, file) => {
  await expect(extractDocxText(file)).rejects.toThrow();
});
