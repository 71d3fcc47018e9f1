import { CloudOff, HeartHandshake, MessageCircle } from "lucide-react";
import { Phrases, StateCard } from "@/core/ui";
import { getCareNotice } from "@/speech";
import { EndButtons } from "./EndButtons";
import { UNHEARD_SPEECH } from "./UnheardSpeech";
import { UNJUDGED_SESSION } from "./unjudgedTexts";
import { useServices } from "./useServices";

type NothingJudgedProps = {
  isCantonese: boolean;
  /** The answer was a cry for help: no service has failed. */
  needsCare?: boolean;
  /** What was said was understood, and kept: only whether it was right, nobody knows. */
  isHeard?: boolean;
  onBack: () => void;
  onRestart?: () => void;
};

const UNJUDGED = {
  mandarin: "这次的回答暂时没法判断，不影响你的成绩。",
  cantonese: "今次嘅回答暫時判斷唔到，唔影響你嘅成績。",
};
const LATER = {
  ...UNHEARD_SPEECH,
  ready: { mandarin: "过一会儿再试就好。", cantonese: "過一陣再試就得。" },
};

/** Ends a session in which no answer could be judged: a score of 0 would blame the learner for the service. */
export function NothingJudged(props: NothingJudgedProps) {
  const { isCantonese, needsCare = false, isHeard = false, onBack, onRestart } = props;
  const lang = isCantonese ? "cantonese" : "mandarin";
  const { speech } = useServices();
  return (
    <StateCard
      state="empty"
      icon={needsCare ? HeartHandshake : isHeard ? MessageCircle : CloudOff}
      className="m-auto w-[calc(100%---spacing(8))] max-w-xl"
      title={
        <span className="phrases">
          <Phrases
            text={needsCare ? getCareNotice(isCantonese) : (isHeard ? UNJUDGED_SESSION : UNJUDGED)[lang]}
          />
        </span>
      }
      action={<EndButtons onBack={onBack} onRestart={onRestart} />}
    >
      {/* Over plain http no browser gives the microphone, however long one waits. */}
      {!needsCare && !isHeard && window.isSecureContext !== false && LATER[speech][lang]}
    </StateCard>
  );
}
