import { OPS } from "pdfjs-dist/legacy/build/pdf.mjs";

const PICTURES = Object.entries(OPS).flatMap(([name, code]) => (/^paint.*Image/.test(name) ? [code] : []));

export const isDrawing = (code: number): boolean => code === OPS.constructPath || PICTURES.includes(code);

/** By how much a change of the coordinates makes an area larger. */
const growth = ([a = 1, b = 0, c = 0, d = 1]: readonly number[]): number => Math.abs(a * d - b * c);

/** The area of all pictures on a page, as its drawing operations place them: each fills the square of the moment. */
export function measurePictures(codes: readonly number[], values: readonly unknown[]): number {
  const kept: number[] = [];
  let square = 1;
  let area = 0;
  codes.forEach((code, place) => {
    const isForm = code === OPS.paintFormXObjectBegin;
    if (code === OPS.save || isForm) kept.push(square);
    if (isForm) square *= growth((values[place] as [number[] | null])[0] ?? []);
    else if (code === OPS.transform) square *= growth(values[place] as number[]);
    else if (code === OPS.restore || code === OPS.paintFormXObjectEnd) square = kept.pop() ?? square;
    else if (PICTURES.includes(code)) area += square;
  });
  return area;
}
