import type { LazyPage } from "@/core/ui";
import type { CloudRoomContext, CloudSession } from "@/engine";

/** What every training page receives. In a cloud room the guide has set level, language and items. */
export interface TrainingPageProps {
  onBack: () => void;
  cloudRoom?: CloudRoomContext;
  cloudSession?: CloudSession;
}

/** The page of one training, with what it needs beside the way back and the cloud room. */
export interface TrainingPage {
  page: LazyPage<TrainingPageProps>;
  props?: object;
  /** It stays open from one of its views to the next, and goes on with what the learner has done there. */
  keepsState?: true;
}
