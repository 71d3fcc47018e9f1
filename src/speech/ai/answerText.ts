/** What a model shall answer when it has nothing to say. Asked for an empty text, it writes sentences about empty texts. */
export const NO_TEXT = "NO_TEXT";

/** For answers that are read, spoken or stored as they stand: whatever is said around them stays outside. */
export const IN_TAGS = `把内容放在 <answer> 和 </answer> 之间；没有内容可写时，只回复 ${NO_TEXT}。`;

const TAGGED = /<answer>([\s\S]*?)(?:<\/answer>|$)/i;
const NOTHING = /^["'“”「」（(【[\s]*NO[_ ]?TEXT["'“”」）)】\]\s.。!！]*$/i;

/** How models begin when they refuse, or found nothing. In a story somebody may say sorry, but no story begins so. */
const REFUSAL =
  /^[\s"“「]*(?:(?:很|非常|十分|真的)?(?:抱歉|对不起|對不起|不好意思|遗憾|遺憾)|sorry|i['’]?m (?:sorry|unable)|i (?:can['’]?t|cannot)|作为(?:一个|一名)?(?:ai|人工智能|语言模型)|作為(?:一個|一名)?(?:ai|人工智能|語言模型))|^[^。！？\n]{0,24}(?:无法|無法|不能|未能|没有办法|冇辦法)[^。！？\n]{0,6}(?:识别|識別|提取|读取|讀取|辨认|辨認|看清|分析|提供|生成|处理|處理|完成|满足|滿足|协助|協助)/i;

/** Between the tags, too, models put refusals where the text was wanted: an apology for it, or a picture without words. */
const REFUSED_TEXT =
  /^(?=[\s\S]{0,80}$)(?:很|非常)?(?:抱歉|对不起|對不起|不好意思|遗憾|遺憾|图片|圖片|照片|文件|文档|文檔|您提供|你提供)[^。！？\n]{0,30}(?:无法|無法|不能|未能|没有办法|冇辦法)[^。！？\n]{0,6}(?:识别|識別|提取|读取|讀取|辨认|辨認|看清|分析|提供|生成|创作|創作|处理|處理|满足|滿足|协助|協助)/;

/** "Of course!", "Here is your story:" */
const LEAD_IN =
  /^(?:(?:当然|當然)(?:可以)?|好的|好啊|好呀|没问题|沒問題|冇問題|可以|sure|of course)[。！!，,]\s*|^(?:以下|下面|這裡|这里|呢度)[^。！？\n]{0,24}[：:]\s*/i;

/** The text that a model was asked for; empty when it gave none, refused, or wrote about having none. */
export function readAnswer(reply: string): string {
  const tagged = TAGGED.exec(reply)?.[1];
  const text = (tagged ?? reply.trim().replace(LEAD_IN, "").replace(LEAD_IN, "")).trim();
  const isRefusal = tagged === undefined ? REFUSAL.test(reply) : REFUSED_TEXT.test(text);
  return NOTHING.test(text) || isRefusal ? "" : text;
}

/** Handwriting and the like: a few words, of which any may stand on paper, so that only the marker says nothing. */
export const readPlainAnswer = (reply: string): string => (NOTHING.test(reply) ? "" : reply.trim());
