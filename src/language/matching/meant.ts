import type { TrainingLanguage } from "@/core";
import { computeTextSimilarity, withoutPunctuation } from "../text";
import { isName, listClauses, saysNothing } from "./meantClauses";
import { findSentence } from "./meantSentence";
import { cutAnswer, type Token } from "./meantTokens";
import { type NameUse, readUses } from "./meantUses";
import { getTargetForms, type TargetForms, toComparable } from "./nameForms";
import { pattern, spell } from "./speechPattern";
import type { Meant } from "./types";

/** The last name that stands; a description before or after it takes nothing back. */
function chooseName(uses: readonly NameUse[], { kind, thing }: TargetForms): Meant | undefined {
  const standing = uses.filter(({ stands }) => stands);
  const rivals = standing.filter(({ token }) => token.role === "rival");
  const target = standing.findLast(({ token }) => token.role !== "rival");
  // "It looks like a …, but it isn't a …."
  const isDeniedLater = uses.findLast(({ token }) => token.role !== "rival") !== target;
  if (target && !(target.isDistant && isDeniedLater)) {
    const isReplaced = rivals.some((rival) => {
      if (!rival.isAnswer) return false;
      const isAlike = rival.kind === kind || kind === "number";
      return rival.at > target.at ? isAlike || rival.isStated : isAlike && target.isDistant;
    });
    if (!isReplaced) return { text: target.token.text, kind: "target" };
  }
  const other =
    rivals.findLast(({ isAnswer }) => isAnswer) ?? rivals.findLast((rival) => rival.kind === kind);
  if (other && thing !== undefined) return { text: other.token.text, kind: "other" };
  const wasNamed = uses.some(({ token }) => token.role !== "rival");
  return wasNamed ? { text: "", kind: "other" } : undefined;
}

/** Words that could deny, suppose or question a name. */
const TURNING =
  "denying hardly assuring if provided wrong refuses what doubting than compared takes you earlier elsewhere believes wishes";
/** A name with none of these beside or after it, unless somebody else says so, or "could it be a …?" */
const SURELY_SAID = pattern(
  `^(?!.*({others}.*{saying} | {manner}{being}{target}{closers}*{question}))
    (.*{end})?{!end ${TURNING}}*{target}{closers filler of}*({end}{!question forgot ${TURNING}}*)*$`,
);
/** "It isn't a …", or the name of another thing by itself at the end. */
const SURELY_NOT = pattern(
  `^({hesitation fillers}*{no}{manners}*{being}{hesitation fillers}*{target}{hesitation closing}*{pause}* |
    (.*{end})?{hesitation fillers}*{being}?{hesitation fillers}*{rival}{hesitation closing guess}*{pause}*)$`,
);

/** Whether the target was said in a way that rules can be wrong about. */
const isDoubtful = (tokens: readonly Token[], kind: Meant["kind"]): boolean =>
  tokens.some(({ role }) => role === "target") &&
  !(kind === "target" ? SURELY_SAID : SURELY_NOT).test(spell(tokens));

/** What is left of a clause without the small words around it. */
function findCore(clause: readonly Token[], heard: string): string {
  const isCore = (token: Token) => token.role === "unknown" || isName(token);
  const first = clause.find(isCore);
  const last = clause.findLast(isCore);
  if (!first || !last) return "";
  return heard.slice(first.word?.[0] ?? first.start, last.word?.[1] ?? last.end);
}

/** Longer texts are repeated or read aloud. */
const LONGEST_WORD = 4;

/**
 * Finds what was meant in what was heard: people with aphasia seldom say the bare word. It looks for names, and the
 * last one that is neither denied nor taken back counts. Give `text` to whatever compares the answer with the target;
 * what was heard stays what is stored and shown.
 */
export function findMeant(
  heardText: string,
  target: string,
  lang: TrainingLanguage,
  dialect?: string | null,
): Meant {
  const heard = heardText.normalize("NFC");
  const forms = getTargetForms(target, lang, dialect);
  const tokens = cutAnswer(heard, forms, lang);
  const isSentence = withoutPunctuation(target).length > LONGEST_WORD || /\d/.test(target);
  if (forms.thing === undefined && isSentence) {
    return findSentence(tokens, heard, target);
  }
  const uses = readUses(tokens, forms.kind);
  const named = chooseName(uses, forms);
  if (named) {
    const text = named.text || heard;
    return { ...named, text, ...(isDoubtful(tokens, named.kind) && { isDoubtful: true }) };
  }
  const denied = new Set(uses.filter(({ stands }) => !stands).map(({ token }) => token));

  const spoken = listClauses(tokens.filter((token) => !denied.has(token))).filter(
    (clause) => !saysNothing(clause),
  );
  if (spoken.length === 0) return { text: "", kind: "nothing" };
  const cores = spoken.map((clause) => findCore(clause, heard));
  const likeness = (core: string) => computeTextSimilarity(toComparable(core), forms.comparable);
  const text = cores.reduce((best, core) => (likeness(core) > likeness(best) ? core : best));
  return { text, kind: "unclear" };
}
