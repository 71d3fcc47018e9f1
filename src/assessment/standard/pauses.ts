import { inOneSpelling } from "@/language";

const HUMS = /[嗯呃额恩啊呀哦噢喔唉哎诶欸吖嘛呢吧㗎]|[什乜咩啥]么?(来着|话)/g;

/** What was said without marks and hums, which recognizers write down for a pause; in one script. Only for comparing. */
export const withoutPauses = (heard: string): string => inOneSpelling(heard).replace(HUMS, "");

/** What may stand between two syllables of one word or phrase, for a pattern. */
export const PAUSE = "[\\s\\p{P}嗯呃]*";

/** "No", "that's wrong", "just kidding" */
export const IS_TAKEN_BACK = /[不唔](是|系|对|啱)|错|玩笑|讲笑/;
