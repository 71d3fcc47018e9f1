import type { Token } from "./meantTokens";
import { isNoun } from "./nameForms";

/** Words that these rules tell apart more finely than `meantWords.table.ts`, each kind under a letter of its own. */
const FINER: Readonly<Record<string, string>> = {
  /** The learner. */
  S: "我 我们 我們 我哋 咱 咱们 俺",
  /** Who is spoken to. */
  V: "你 您 你们 你們 你哋",
  /** What is asked for now. */
  H: "这 这么 这个 这张 这里 这儿 这种 这样 现在 呢個 呢张 呢張 呢樣 呢啲 這 這個 這張 而家 依家 咁 咁樣 图 图上 图里 图片 圖 幅圖 張圖",
  /** "Whatever it is, …": takes the question out of a question word. */
  D: "都 也 亦",
  /** "If so, then …" */
  J: "就",
  /** "Apart from …" */
  K: "除了 除咗 除",
  /** "You think that …" */
  B: "以为 以為 估",
  /** Earlier. */
  U: "刚才 刚刚 頭先 啱啱",
  /** Says. */
  Z: "说 讲 話 講 话",
  /** Bets. */
  t: "赌 賭 打赌 打賭",
  /** "…, as everybody knows." */
  A: "嘛 吖嘛",
  /** Knows for sure. */
  M: "知道 晓得 知 识 識 认识 记得 肯定 确定 清楚",
  /** Can. */
  N: "能",
  /** Has nothing to do with it. */
  I: "没关系 没有关系 冇關係 冇關係 沒關係",
  /** "Who says that …?" */
  iZ: "谁说 谁讲 誰說 邊個話 邊個講",
  /** Would like. */
  W: "想 想要 諗住",
  /** The one after it. */
  u: "下一个 下一個",
  /** "Even a …" */
  Q: "连 連",
  /** Several. */
  a: "几 幾",
  /** Wants. */
  E: "要",
  /** Doesn't want. */
  X: "不要 唔要",
  /** "…, it's all …" */
  F: "都是 也是 都係 亦係",
  /** Sets the name against something else. */
  P: "跟 同 与",
  /** Takes it, and does something with it; or counts it. */
  G: "把 将 管",
};

const FINER_LETTERS = new Map(
  Object.entries(FINER).flatMap(([letter, words]) => words.split(" ").map((word) => [word, letter])),
);

/** "Maybe", "OK": a little English changes nothing. */
const LATIN = /^[a-z]+$/i;

const spell = (tokens: readonly Token[]) =>
  tokens
    .map(({ letter, text, name }) => {
      if (LATIN.test(text)) return "h";
      return FINER_LETTERS.get(text) ?? (name && !isNoun(name.kind) ? "x" : letter);
    })
    .join("");

/** An answer around one name: its clause up to the name and after it, and whatever follows. */
interface Surroundings {
  lead: string;
  rest: string;
  isAsked: boolean;
  later: readonly string[];
}

function look(tokens: readonly Token[], clause: number, at: number): Surroundings {
  const [rest = "", ...later] = spell(tokens.slice(at + 1))
    .match(/[^.?]*[.?]?/g)!
    .filter(Boolean);
  return {
    lead: spell(tokens.slice(clause, at)),
    rest: rest.replace(/[.?]$/, ""),
    isAsked: /[?q]|c[ae]*[ij]|^a+[ij]/.test(rest),
    later,
  };
}

/**
 * "Nobody would call this a …", "who calls this a …?", but "who doesn't know that it's a …?": each such word turns the
 * sentence round, whatever else stands in it.
 */
function countTurns({ lead, isAsked }: Surroundings): number {
  const spoken = lead
    .replace(/^.*[xlfmR](?=Ha*c)/, "")
    .replace(/[ij][^no]*[DF]/g, "")
    .replace(/([ijo][aex]*)?[no][ae]*[Mw]|V[ae]*[no][ae]*m/g, "")
    .replace(/[ij](?=[ae]*y)/g, "")
    .replace(/(?<=[no][ae]*)[ij]/g, "");
  if (!/([noij].*[ctxmpZMEFPW]|X)/.test(spoken)) return 0;
  const asking = spoken.match(/[ij]+/g)?.length ?? 0;
  const denying = spoken.match(/[noX]+/g)?.length ?? 0;
  const supposing = spoken.includes("y") ? 1 : 0;
  return asking + denying + supposing + (isAsked && asking === 0 ? 1 : 0);
}
const isTurnedRound = (surroundings: Surroundings) => countTurns(surroundings) % 2 === 1;

/** "Don't tell me it isn't a …", "if this isn't a …, …", "if I didn't even know a …": as good as saying that it is one. */
function isTurnedBack({ lead, rest, later }: Surroundings): boolean {
  const turns = countTurns({ lead, rest, later, isAsked: rest.includes("A") });
  const isDeniedOfOthers =
    /^[ae]*[tZ][^S]*[no]/.test(lead) && turns === 1 && /^[hl]*d/.test(rest) && /[nofw]/.test(later[0] ?? "");
  if (isDeniedOfOthers || /k/.test(rest)) return true;
  if (/[no]a*c$/.test(lead) && /^S[^ZcM]/.test(rest)) return true;
  if (/o.*z.*s$/.test(lead)) return true;
  return (turns > 1 && turns % 2 === 0) || (/Q$|^$/.test(lead) && /^D.*[fM]/.test(rest));
}

/** "If it's a …, then pigs can fly." */
const isSupposed = ({ rest, later: [next = ""] }: Surroundings) =>
  /^[Heh]+Sc[^M]*$/.test(next) || /^e*J(?![acshelT]|$)|^[ij]|^[^TLR]*(y|z[hel]*Y?[hel]*$)/.test(rest);

/** "Apart from a …, it may be anything", but "apart from a …, nothing comes to mind". */
const isExcepted = ({ lead, rest, later }: Surroundings) =>
  /K$/.test(lead) && !/[nof]|c[ae]*i/.test([rest, ...later].join("."));

/** "You think I'd say …?" */
const isImputed = ({ lead, rest }: Surroundings) =>
  /V([ae]*B|[aeJ]*s$|[^S]*U[^S]*Z)|UZ[^c]*d$/.test(lead) ||
  (/V[^S]*Z[ae]*c?$/.test(lead) && !/^[hlbqeA]*$/.test(rest));

/** "I'd like to buy a …" */
const isWished = ({ lead }: Surroundings) => /S[ae]*[WE]x+$/.test(lead);

/** "…, or what is it?" */
const isStillAsked = ({ later }: Surroundings) =>
  later.some((clause) => /^([aechl]*|.*[SH].*)i[hleHA]*[.?]?$/.test(clause) && !/[uTno]/.test(clause));

/** "It has nothing to do with a …" */
const isRelated = ({ lead, rest }: Surroundings) =>
  /P$/.test(lead) || (/(^|[^eH])G$/.test(lead) && !/^[^TLR]*m/.test(rest));

/** "Could that be a …?" */
const isUnthinkable = ({ lead, rest }: Surroundings) => /(^|[^an])Nc$/.test(lead) && !/^d/.test(rest);

/** "Say it's a …, then something is missing." */
const isGranted = ({ lead, rest, later }: Surroundings) =>
  /^[aemW]*Zc?$/.test(lead) && ((rest === "b" && later.length > 0) || /^a.|[nofw]/.test(rest));

/** "A …? You're kidding." */
const isLaughedAt = ({ rest, isAsked, later: [next = ""] }: Surroundings) =>
  isAsked && /^[hlqA]*$/.test(rest) && /^[hea]*V[^n]*x/.test(next);

/** "Some say it's a …, but I don't." */
const isSomebodyElses = ({ lead, isAsked, later: [next = ""] }: Surroundings) =>
  (/^[^S]*[^SaeH][^S]*[tZ][aehO]*c$/.test(lead) && /^[aeh]*S[^TLR]*[no]/.test(next)) ||
  (isAsked && /[tZ]$/.test(lead) && /^[aeh]*S.*[no]Z/.test(next));

/** "No … looks like this", "… or not, I don't care". */
const isDismissed = ({ lead, rest, isAsked }: Surroundings) =>
  (/^[aD]*([no](?![no]|w|M|c?R|ci|c$)|P[^TLR]*H)/.test(rest) && !lead.endsWith("K")) ||
  ((isAsked || /[ij]/.test(lead)) && rest.includes("H")) ||
  /^S[^TLR]*([no][ae]*[Zt]|w)/.test(rest) ||
  (!isAsked && /^[acDe]*w/.test(rest)) ||
  /T[no]$/.test(lead);

/** "…, but this one I don't know", "…, but it doesn't look like this". */
const isContrasted = ({ later }: Surroundings) =>
  later.some((clause) =>
    /^[^TLR?q]*(H[^TLR]*(f|[no][ae]*[mM]|[tmZ][no])|P.*I|[no]a*[cs]([hl]*|H.*)\.?$|[aeh]*n[ahl]*\.?$)/.test(
      clause,
    ),
  );

/** "…? That's written wrongly." */
const isCorrected = ({ later }: Surroundings) =>
  later.some((clause) => /^[^TLRSUno?q]*w[hlm]*\.?$/.test(clause));

/** "A …", "I think it's a …": nothing that isn't known stands beside it. */
const isPlain = ({ lead, rest, isAsked }: Surroundings) =>
  !isAsked && /^[hlbqeA]*$/.test(rest) && /^([haelbmSHJDMTFW]*[tZ]?|[haeHO]*)[ae]*c?[ae]*$/.test(lead);

/**
 * The less plainly a name was given as the answer, the less it takes to show that it wasn't one: any denial, another
 * thing, or, after a question, any remark.
 */
const isPutInDoubt = (surroundings: Surroundings) => {
  const { lead, rest, isAsked, later } = surroundings;
  if (isPlain(surroundings) || lead.includes("k")) return false;
  const isEmbedded = isAsked || !/^[hlbqeA]*$/.test(rest);
  return later.some((clause) => {
    // Somebody who isn't good at something else has still answered.
    const remark = clause.replace(/[no][ae]*w|^a*SJ.*/g, "");
    return (isEmbedded ? /[nowfXRux]|j.*M/ : /[nowfXR]|j.*M/).test(remark);
  });
};

const MENTIONS = [
  isTurnedRound,
  isSupposed,
  isExcepted,
  isImputed,
  isWished,
  isStillAsked,
  isRelated,
  isUnthinkable,
  isGranted,
  isSomebodyElses,
  isDismissed,
  isLaughedAt,
  isContrasted,
  isCorrected,
  isPutInDoubt,
];

/** Where a clause begins anew for people who speak without a pause: with themselves, or after what is finished. */
export function findRestart(tokens: readonly Token[], clause: number, at: number): number {
  const spoken = spell(tokens.slice(clause, at));
  return clause + (/^.*([ZtlmMx](?=S.)|(?<![Zto])l$)/.exec(spoken)?.[0].length ?? 0);
}

/** Whether a name is only talked about, and not the answer. `clause` is where its clause begins. */
export function findMention(
  tokens: readonly Token[],
  clause: number,
  at: number,
): "denied twice" | "only mentioned" | undefined {
  const surroundings = look(tokens, clause, at);
  if (isTurnedBack(surroundings)) return "denied twice";
  return MENTIONS.some((isMentioned) => isMentioned(surroundings)) ? "only mentioned" : undefined;
}
