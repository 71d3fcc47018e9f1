/*
 * Asks for consent to three legal points and calls onAccept once the user has ticked them all and
 * pressed the button. PrivacyConsent holds the state and shows one of two cards, the question or
 * the refusal; both only report back through callbacks. Accepting first records the consent and
 * then tells the parent. Refusing records nothing and can be taken back.
 */
import { type ReactNode, useState } from "react";
import {
  APP_PERMISSION_APPENDIX,
  APP_USE_TERMS,
  ConsentBox,
  ConsentDocument,
  PRIVACY_GATE_TEXT,
} from "@/core/legal";
import { Button, Card, useFocusOnward, useStep } from "@/core/ui";
import { useWayBack } from "../back/useWayBack";
import { rememberPrivacyConsent } from "./consentRecord";
import { leaveApplication } from "./leaveApplication";

/**
 * The names must match the keys of NOTHING_ACCEPTED, since each box finds its state by its name.
 * Everything but the name is handed on to ConsentBox as it stands. The last box has no link: its
 * terms can be unfolded higher up on the card.
 */
const BOXES = [
  {
    name: "terms",
    before: "我已阅读并同意 ",
    link: (sign: string) => <ConsentDocument documentKey="terms" title="《用户协议》" sign={sign} />,
  },
  {
    name: "privacy",
    before: "我已阅读并同意 ",
    link: (sign: string) => <ConsentDocument documentKey="privacy" title="《隐私政策》" sign={sign} />,
  },
  {
    name: "appUse",
    before: "我已阅读并同意上述应用使用说明，包括非医疗用途、账号安全、服务变化和信息处理安排。",
  },
] as const;

/**
 * Also the source of the Choices type, so a new box needs its key here.
 */
const NOTHING_ACCEPTED = { terms: false, privacy: false, appUse: false };
type Choices = typeof NOTHING_ACCEPTED;

/** What stands before the application until the user has agreed to the current legal texts. */
export function PrivacyConsent({ onAccept }: { onAccept: () => void }) {
  // Kept here and not in Question, which is unmounted while the refusal shows; so the ticks are
  // still there when the user returns.
  const [choices, setChoices] = useState(NOTHING_ACCEPTED);
  const [hasRefused, setRefused] = useState(false);
  const holder = useFocusOnward(hasRefused, "top");
  useWayBack();
  // Undoes the refusal just as the card's own return button does.
  useStep(hasRefused, () => setRefused(false));
  return (
    <main
      // The legal texts exist in simplified characters only.
      lang="zh-CN"
      ref={holder}
      tabIndex={-1}
      className="grid min-h-dvh place-items-center pr-[max(1rem,env(safe-area-inset-right))] pl-[max(1rem,env(safe-area-inset-left))] pt-[max(1rem,env(safe-area-inset-top))] pb-[max(1rem,env(safe-area-inset-bottom))] outline-none md:py-10"
    >
      {hasRefused ? (
        <Refusal onReturn={() => setRefused(false)} />
      ) : (
        <Question
          choices={choices}
          onChoose={(choice) => setChoices({ ...choices, ...choice })}
          onRefuse={() => setRefused(true)}
          onAccept={() => {
            // Before onAccept, so that the consent is on record by the time the parent reacts; an
            // exception thrown here would keep the application from opening.
            rememberPrivacyConsent();
            onAccept();
          }}
        />
      )}
    </main>
  );
}

interface QuestionProps {
  choices: Choices;
  /**
   * Carries only the box that changed, and the parent merges it: { privacy: true } on top of {
   * terms: true, privacy: false, appUse: false } leaves terms ticked.
   */
  onChoose: (choice: Partial<Choices>) => void;
  onRefuse: () => void;
  onAccept: () => void;
}

function Question({ choices, onChoose, onRefuse, onAccept }: QuestionProps) {
  const { productName, purpose, term, dataEnd, privacyEmail, feedbackEmail, servicePhone } =
    PRIVACY_GATE_TEXT;
  // Two ticks of three are not enough. The same value disables the button and shows the reason,
  // and the button refers to that reason only while it is on the page.
  const isComplete = BOXES.every(({ name }) => choices[name]);
  return (
    <Card
      role="dialog"
      aria-modal="true"
      aria-labelledby="privacy-gate-title"
      className="grid w-full max-w-3xl grid-cols-1 gap-5 wrap-anywhere"
    >
      <header>
        <p className="text-muted">{productName}</p>
        <h1 id="privacy-gate-title" className="text-prompt leading-tight">
          隐私保护与使用提示
        </h1>
      </header>
      <p>在你完成同意前，应用不会加载账号会话、训练记录同步、AI 服务或录音功能，也不会申请麦克风权限。</p>
      <p>{purpose}</p>
      <p>{term}</p>
      <p>{dataEnd}</p>
      <Folded summary="查看应用使用主要条款" texts={APP_USE_TERMS} />
      <Folded summary="查看 App 权限、SDK、安装与更新附录" texts={APP_PERMISSION_APPENDIX} />
      <div className="grid gap-1 rounded-control bg-paper px-4 py-2 enlarged:-mx-3 enlarged:px-3">
        {BOXES.map(({ name, ...box }) => (
          <ConsentBox
            key={name}
            {...box}
            isAccepted={choices[name]}
            onChange={(isAccepted) => onChoose({ [name]: isAccepted })}
          />
        ))}
      </div>
      <p>
        语音及相关练习信息不在这里统一授权。首次实际录音前将另行说明用途、上传处理方、保存规则，并取得单独同意。
      </p>
      <p className="text-muted">
        隐私与删除申请：{privacyEmail}；服务反馈：{feedbackEmail}；客服电话：{servicePhone}
      </p>
      {!isComplete && (
        <p id="privacy-gate-reason" className="font-bold">
          请先勾选上面三项，再继续。
        </p>
      )}
      <Answers>
        <Button look="quiet" size="compact" onClick={onRefuse} className="flex-auto">
          不同意
        </Button>
        <Button
          size="compact"
          disabled={!isComplete}
          aria-describedby={isComplete ? undefined : "privacy-gate-reason"}
          onClick={onAccept}
          className="min-h-action flex-auto"
        >
          同意并继续
        </Button>
      </Answers>
    </Card>
  );
}

/**
 * Nothing is stored here: the user either goes back to the question or leaves. Leaving isn't
 * awaited, so the card stays until the application is gone.
 */
function Refusal({ onReturn }: { onReturn: () => void }) {
  return (
    <Card aria-live="polite" className="grid w-full max-w-md grid-cols-1 gap-5">
      <h1 className="text-prompt leading-tight">已选择不同意</h1>
      <p>应用不会加载账号、训练、同步、AI 或录音功能。你可以退出应用，或返回重新阅读后选择。</p>
      <Answers>
        <Button size="compact" onClick={onReturn} className="min-h-action flex-auto">
          返回查看
        </Button>
        <Button look="quiet" size="compact" onClick={() => void leaveApplication()} className="flex-auto">
          退出应用
        </Button>
      </Answers>
    </Card>
  );
}

const Answers = ({ children }: { children: ReactNode }) => (
  <div className="flex flex-wrap items-center gap-3">{children}</div>
);

/**
 * Starts closed and leaves opening to the browser, without any state of its own. The texts serve
 * as keys, so no text may occur twice in one list.
 */
function Folded({ summary, texts }: { summary: string; texts: readonly string[] }) {
  return (
    <details className="rounded-control ring-2 ring-edge ring-inset">
      <summary className="min-h-touch cursor-pointer px-4 py-3 font-bold text-brand">{summary}</summary>
      <ul className="grid list-disc gap-3 pr-4 pb-4 pl-10">
        {texts.map((text) => (
          <li key={text}>{text}</li>
        ))}
      </ul>
    </details>
  );
}
