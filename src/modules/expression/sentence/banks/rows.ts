/** The banks write several words as one text, with spaces between them. */
export const toWords = (text: string): string[] => text.split(" ");

export const toImagePath = (name: string): string => `/images/${name}.jpg`;

export const withoutSpaces = (text: string): string => text.replaceAll(" ", "");

export const BLANK = "___";

export const fillTemplate = (template: string, answers: readonly string[]): string =>
  withoutSpaces(answers.reduce((text, answer) => text.replace(BLANK, answer), template));
