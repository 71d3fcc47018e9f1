import type { ViewState } from "@/core";
import { Button, classes, Notice, StateCard } from "@/core/ui";
import { useServices } from "./useServices";

/**
 * What takes a service that writes and judges texts. Most machines have none, and no other try would help: whoever opens a
 * page reads it first.
 */
const WITHOUT_TEXTS = {
  dialogue: ["这里暂时没有对话伙伴。", "呢度暫時冇對話夥伴。"],
  stories: ["这里暂时没有故事可以读。", "呢度暫時冇故事讀。"],
  report: ["这里还不能写练习报告。", "呢度仲未寫到練習報告。"],
  writing: ["这里没法评分。请用键盘写，会保存下来。", "呢度評唔到分。請用鍵盤寫，會保存低。"],
  handwriting: ["这里认不了手写字，请用键盘。", "呢度認唔到手寫字，請用鍵盤。"],
  poems: [
    "这里没有 AI 提供灵感和反馈。您可以自己写，也可以分享。",
    "呢度冇 AI 畀靈感同反饋。你可以自己寫，亦可以分享。",
  ],
  background: [
    "这里不能从材料里读出练习背景，请直接填写下面的表格。",
    "呢度唔識由材料讀出練習背景，請直接填寫下面嘅表格。",
  ],
  assessments: [
    "这里读不了文件和照片。请把评估内容写在下面，会原样保存。",
    "呢度讀唔到檔案同相片。請將評估內容寫喺下面，會照樣保存。",
  ],
  content: ["这里还不能生成内容：服务器没有接入会写文字的 AI。已有的内容照常可以审核。", ""],
} as const;

/** Pages of no use without such a service. */
const EMPTY_VIEWS: Partial<Record<ViewState, keyof typeof WITHOUT_TEXTS>> = {
  AAC_SCENARIO: "dialogue",
  STORY: "stories",
  AI_THERAPIST: "report",
};

/** Tells why a page isn't worth an account here; undefined for any other. */
export function useEmptyViews(isCantonese: boolean): (view: ViewState) => string | undefined {
  const hasTexts = useServices().texts;
  return (view) => {
    const what = EMPTY_VIEWS[view];
    return hasTexts || !what ? undefined : getWords({ what, isCantonese });
  };
}

const OTHER_PRACTICE = ["去做别的练习", "去做其他練習"] as const;

type WithoutTextsProps = { what: keyof typeof WITHOUT_TEXTS; isCantonese: boolean; className?: string };

const getWords = ({ what, isCantonese }: WithoutTextsProps) => WITHOUT_TEXTS[what][isCantonese ? 1 : 0];

/** For a page that is of use all the same. */
export const WithoutTextsNotice = (props: WithoutTextsProps) => (
  <Notice
    meaning="info"
    className={classes(
      "px-3! py-1! low:text-note enlarged:text-note enlarged:leading-tight",
      props.className,
    )}
  >
    {getWords(props)}
  </Notice>
);

/** Stands in for a page that is of no use without one. */
export const WithoutTextsCard = ({ onBack, ...props }: WithoutTextsProps & { onBack?: () => void }) => (
  <StateCard
    state="empty"
    title={getWords(props)}
    className={props.className}
    action={
      onBack && (
        <Button wide onClick={onBack}>
          {OTHER_PRACTICE[props.isCantonese ? 1 : 0]}
        </Button>
      )
    }
  />
);
