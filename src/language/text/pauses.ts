/** What recognizers write for a pause, or for a sound that is drawn out. A question mark is none. */
const MARKS = "[\\s,，、.。…·;；:：—–\\-~～]+";
const PAUSE = new RegExp(
  `(\\p{Script=Han})${MARKS}(?=[\\p{L}\\p{N}])|([\\p{L}\\p{N}])${MARKS}(?=\\p{Script=Han})`,
  "gu",
);

/** What was heard in one piece: 苹，果 is 苹果 and VR 眼镜 is VR眼镜, while "we all" stays two words. */
export const withoutPauses = (heard: string): string => heard.replace(PAUSE, "$1$2");
