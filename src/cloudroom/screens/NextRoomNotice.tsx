import { LogIn } from "lucide-react";
import { useLanguage } from "@/core";
import { Button } from "@/core/ui";

const TEXTS = {
  mandarin: { news: "指导者开了新的训练室。", go: "去新的训练室" },
  cantonese: { news: "指導者開咗間新嘅訓練室。", go: "去新嘅訓練室" },
};

/** For a learner who is still in the last room, while the guide waits in another. */
export function NextRoomNotice({ onGo }: { onGo: () => void }) {
  const { trainingLanguage, uiLanguage } = useLanguage();
  const { news, go } = TEXTS[trainingLanguage];
  return (
    <div
      lang={uiLanguage}
      className="flex shrink-0 flex-wrap items-center justify-between gap-x-4 gap-y-2 bg-brand-soft px-4 py-2"
    >
      <p role="status" className="font-bold">
        {news}
      </p>
      <Button icon={LogIn} size="compact" onClick={onGo}>
        {go}
      </Button>
    </div>
  );
}
