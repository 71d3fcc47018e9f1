import { isConnectionFailure, type TrainingLanguage } from "@/core";
import { AI_GOVERNANCE_PROMPT } from "../standard";
import { readChinese, readPhrases } from "./answerText";
import { CARE_IN_TAGS, careRule, getUnreadNotice, readMarkedCare } from "./care";
import { repeatsPrompt, takeOwnText } from "./ownWords";
import { type AiDeps, ask, chooseScript, orElse } from "./prompting";
import { inTags } from "./taggedAnswer";

const isAmong = (texts: Readonly<Record<string, readonly string[]>>, text: string): boolean =>
  Object.values(texts).some((scripts) => scripts.includes(text));

/** What `generateFable` answers in place of a story, in both scripts. */
const FABLE_FAILURES = {
  nothing: ["无法生成故事，请稍后再试。", "無法生成故事，請稍後再試。"],
  offline: ["网络连接错误，请检查您的设置。", "網絡連接錯誤，請檢查您的設定。"],
} as const;

export const isFableFailure = (text: string): boolean => isAmong(FABLE_FAILURES, text);

/** Half of what is asked for: anything shorter is a title, or a remark. */
const SHORTEST_STORY = 50;

/** What `suggestLyrics` answers when there is no idea, in both scripts: lines to go on from, but nobody's advice. */
const STANDING_LYRICS = {
  nothing: ["春暖花开真美丽，\n我也想要走出去。", "春暖花開真美麗，\n我也想要走出去。"],
  failed: ["阳光照在窗台上，\n心情变得暖洋洋。", "陽光照在窗台上，\n心情變得暖洋洋。"],
} as const;

export const isStandingLyrics = (text: string): boolean => isAmong(STANDING_LYRICS, text);

/** Texts that a model writes for reading aloud and for the learner's own songs. */
export function createCreativeTexts({ callAiForAnswer, getUiLanguage }: AiDeps) {
  /** Has `what` written, as `task` describes it. */
  async function write(what: string, role: string, task: string, ...rules: string[]): Promise<string> {
    const messages = ask([AI_GOVERNANCE_PROMPT, role], [task, inTags(what), ...rules]);
    return takeOwnText(await callAiForAnswer(messages), `${what}\n${task}`);
  }

  return {
    /** A very short story to read aloud. */
    async generateFable(trainingLanguage: TrainingLanguage): Promise<string> {
      const script = chooseScript(getUiLanguage(), trainingLanguage);
      const explain = (failure: keyof typeof FABLE_FAILURES) => {
        const [simplified, traditional] = FABLE_FAILURES[failure];
        return script.pick(simplified, traditional);
      };
      return orElse(
        "Fable generation failed",
        (error) => explain(isConnectionFailure(error) ? "offline" : "nothing"),
        async () => {
          const story = await write(
            "寓言故事",
            `你是一位中文短篇故事作者，为练习者写适合朗读的小故事。\n${script.instruction}`,
            `请写一则非常简短的寓言故事，大约100到150字，适合在语言练习中朗读。
句子要短，逻辑要清楚，寓意要明确。
使用${script.name}，不要标题。`,
          );
          // As it stands: whoever cuts it into sentences knows a title by its marks.
          return story.length >= SHORTEST_STORY && readChinese(story) ? story : explain("nothing");
        },
      );
    },

    /** Two lines that could begin the song or carry it on. */
    async suggestLyrics(currentLyrics: string): Promise<string> {
      const { name, pick } = chooseScript(getUiLanguage());
      return orElse("Lyrics suggestion failed", pick(...STANDING_LYRICS.failed), async () => {
        const lines = await write(
          "两句歌词",
          `你是音乐表达练习助手，帮助练习者用歌词表达感受。请用${name}回复。`,
          `目前的歌词：“${currentLyrics}”
请写2句简短、押韵的中文歌词，每句一行，可以接在后面，也可以作为歌曲的开头。
主题可以是希望、日常生活或大自然。
使用${name}纯文字。`,
        );
        // A remark has one line.
        return (lines.includes("\n") && readPhrases(lines)) || pick(...STANDING_LYRICS.nothing);
      });
    },

    /** A kind answer to the feelings in the learner's lyrics. */
    async analyzeLyricsEmotion(lyrics: string): Promise<string> {
      const script = chooseScript(getUiLanguage());
      const { name, isTraditional } = script;
      const unread = getUnreadNotice(isTraditional);
      return orElse("Lyrics emotion analysis failed", unread, async () => {
        const answer = await write(
          "回应",
          `你是富有同理心的音乐表达练习助手，回应练习者在歌词中表达的感受。
请严格使用${name}回复，不要出现任何英文。`,
          `歌词：“${lyrics}”
请写一段简短（两三句话）、支持和共情的回应，肯定歌词中表达的感受，例如喜悦、难过、希望或沮丧。
请严格使用${name}，不要出现英文。`,
          careRule(script) + CARE_IN_TAGS,
        );
        // Whoever sends the song back has said nothing to it.
        if (repeatsPrompt(answer, lyrics)) return unread;
        return readPhrases(readMarkedCare(answer, isTraditional)) || unread;
      });
    },
  };
}
