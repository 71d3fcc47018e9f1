import { useEffect, useRef, useState } from "react";
import { beginTraining, getLanguagePreference } from "@/core";
import type { Level } from "@/core/ui";
import { type CloudRoomEventType, createGEFSessionId, logGEFEvent } from "@/engine";
import { type TrainingPageProps, toLevel, useOnLeave, useTrainingOwner } from "@/modules/shared";
import {
  breakOffSet,
  type DescriptionSet,
  endSet,
  finishScene,
  goToScene,
  keepUnscored,
  leaveScene,
  openSet,
  type SceneScore,
} from "./descriptionSet";
import type { UnscoredDescription } from "./evaluation";
import { buildRecord, hasAnswers } from "./results";

const LOGGED = { module: "picture_description", mode: "C" };
const ROOM_SOURCE = "picture-description-cloud";

/** The set on the screen. In a cloud room the guide chooses its scenes and moves both screens on. */
export function useDescriptionSet({ cloudRoom, cloudSession }: TrainingPageProps) {
  const room = cloudSession && cloudRoom;
  const [sessionId] = useState(createGEFSessionId);
  const [ownLanguage] = useState(() => getLanguagePreference().trainingLanguage);
  const [choice, setChoice] = useState<{ level: Level; round: number }>({ level: 1, round: 0 });
  const [welcomed, setWelcomed] = useState(false);

  const level = cloudSession ? toLevel(cloudSession.level) : choice.level;
  const language = room ? cloudSession.lang : ownLanguage;
  const key = [choice.round, level, cloudSession?.lang, ...(cloudSession?.itemIds ?? [])].join("-");
  const owner = useTrainingOwner(key);
  const [openedSet, setSet] = useState(() => openSet(key, level, cloudSession?.itemIds));
  let set = openedSet;
  if (set.key !== key) {
    set = openSet(key, level, cloudSession?.itemIds);
    setSet(set);
  }

  useEffect(() => {
    logGEFEvent(sessionId, "session_start", LOGGED);
    return () => void logGEFEvent(sessionId, "session_end", LOGGED);
  }, [sessionId]);

  const lastEventId = useRef("");
  const event = room?.latestRemoteEvent;
  const role = room?.role;
  useEffect(() => {
    if (!event || event.clientEventId === lastEventId.current) return;
    lastEventId.current = event.clientEventId;
    if (event.type === "training.start") setWelcomed(true);
    if (event.type === "training.end") setSet(endSet);
    if (event.type === "training.next_item" || event.type === "training.previous_item") {
      // Who comes late hears only the newest command.
      setWelcomed(true);
      const { itemIndex } = event.payload;
      const index = Number.isInteger(itemIndex) ? Number(itemIndex) : undefined;
      // Already there: what was said or judged of it stays.
      setSet((current) => (index === current.index ? current : goToScene(current, index)));
    }
  }, [event]);

  const [running] = useState(beginTraining);
  const isAlone = !room;
  /** Until the set is over, each score counts as soon as it is there. */
  const isOpen = isAlone && set.finishedAt === undefined;
  useEffect(() => {
    const left = breakOffSet(set, language);
    if (isOpen && hasAnswers(left)) running.keep({ record: buildRecord(left, language) }, owner);
  }, [isOpen, running, set, language, owner]);

  const leftSet = useRef<DescriptionSet>(undefined);
  const leaveSet = () => {
    // The page may close before it is drawn again.
    if (!isOpen || leftSet.current === set) return;
    leftSet.current = set;
    const left = breakOffSet(set, language);
    if (!hasAnswers(left)) return;
    running.save(buildRecord(left, language), owner);
    // A page that the browser brings back shows what was saved, and doesn't save it twice.
    setSet(left);
  };
  useOnLeave(leaveSet);

  const tellRoom = (type: CloudRoomEventType, payload = {}) => {
    if (role !== "therapist") return;
    room
      ?.emitCloudEvent(type, { ...payload, source: ROOM_SOURCE })
      .catch((error) => console.warn("[PictureDescription] Telling the room failed:", error));
  };

  return {
    ...{ sessionId, level, language, set, welcomed },
    /** Missing outside a cloud room. */
    role,
    start: () => setWelcomed(true),
    /** Missing where the guide has set the level. */
    chooseLevel: cloudSession
      ? undefined
      : (chosen: Level) => {
          if (chosen === level) return;
          leaveSet();
          setChoice((current) => ({ ...current, level: chosen }));
        },
    practiseAgain: () => setChoice((current) => ({ ...current, round: current.round + 1 })),
    takeUnscored: (answer: UnscoredDescription) =>
      setSet((current) => keepUnscored(current, answer, language)),
    takeScore: (score: SceneScore) => setSet((current) => ({ ...current, score })),
    /** Alone, a learner may also leave a scene that no service could score. */
    finishScene: () => {
      const { score } = set;
      if (!score && room) return;
      const next = score ? finishScene(set, score.evaluation, score.attempts, language) : leaveScene(set);
      setSet(next);
      if (next.finishedAt === undefined) {
        const itemId = String(next.scenes[next.index]!.id);
        tellRoom("training.next_item", { itemIndex: next.index, itemId });
      } else {
        // What the guide scores makes the one record of a room, which belongs to the learner.
        if (isAlone && hasAnswers(next)) running.save(buildRecord(next, language), owner);
        tellRoom("training.end");
      }
    },
  };
}
