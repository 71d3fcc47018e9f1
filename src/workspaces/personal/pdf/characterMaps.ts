/** How Chinese text was written into a PDF that brings no font: each of these files is fetched when a document names it. */
const ADDRESSES = import.meta.glob<string>("/node_modules/pdfjs-dist/cmaps/{*GB*,*CNS*,B5*,ET*,HK*}.bcmap", {
  query: "?url&no-inline",
  import: "default",
  eager: true,
});
const PACKED = 1;

export class CharacterMaps {
  async fetch({ name }: { name: string }) {
    const address = ADDRESSES[`/node_modules/pdfjs-dist/cmaps/${name}.bcmap`];
    if (!address) throw new Error(`There is no character map ${name}`);
    const response = await fetch(address);
    return { cMapData: new Uint8Array(await response.arrayBuffer()), compressionType: PACKED };
  }
}
