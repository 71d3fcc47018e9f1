import { inOneSpelling } from "@/language";

const HUMS = /[嗯呃额恩啊呀哦噢喔唉哎诶欸吖嘛呢吧㗎]|[什乜咩啥]么?(来着|话)/g;

/** What was said without marks and hums, which recognizers write down for a pause; in one script. Only for comparing. */
export const withoutPauses = (heard: string): string => inOneSpelling(heard).replace(HUMS, "");
