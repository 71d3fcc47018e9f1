/**
 * The address of a picture as a stored row has it, or undefined for one that may do more than show a picture. Rows are
 * written by others, and following "javascript:" would run their code as the guide.
 */
export const getPictureAddress = (address: unknown): string | undefined =>
  typeof address === "string" && /^(https?:\/\/|data:image\/)/i.test(address) ? address : undefined;
