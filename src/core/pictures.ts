/**
 * The address of a picture as a stored row has it, or undefined for one that may do more than show a picture. Rows are
 * written by others, and following "javascript:" would run their code as the reader.
 */
export const getPictureAddress = (address: unknown): string | undefined =>
  typeof address === "string" && /^(https?:\/\/|data:image\/)/i.test(address) ? address : undefined;

export function readAsDataUrl(file: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
}
