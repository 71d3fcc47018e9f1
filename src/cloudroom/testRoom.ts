/*
 * Simulates a room's backend in memory and lets devices enter it, each through a real room store.
 * A device sends through its port; the backend numbers and stores the event, then delivers it to
 * each subscribed member as that member's line allows. The learner's devices also file scores in
 * one shared history. Lines, answers and the account are plain objects read at the time of use, so
 * a test can change them while the room runs.
 */
import type { MissingRoomResult, TrainingLanguage, TrainingRecordInput, UserProfile } from "@/core";
import type { CloudRole, CloudRoomEvent } from "@/engine";
import { summarizeCloudPresence } from "./port/presence";
import { createRoomResults } from "./room/roomResults";
import { isScored } from "./room/roomTrainings";
import { type CloudRoomStoreOptions, createCloudRoomStore } from "./roomStore";
import type { CloudAudioUploadRequest, CloudRoomSubscribeOptions, CloudTrainingRoomPort } from "./types";

const ROOM_ID = "room-1";

const wait = (milliseconds: number) => new Promise<void>((done) => setTimeout(done, milliseconds));

/** One device's way to the backend, with all that can go wrong on it. */
export interface Line {
  /**
   * Looked at when a delay is over, not when it begins: cutting the line also fails requests under
   * way and drops events about to arrive.
   */
  isCut: boolean;
  /** Until an answer comes. */
  delayMs: number;
  /** The backend stores what is sent, but its answer gets lost. */
  losesAnswers: boolean;
  /** "wild": everything comes twice and out of order; "lost": nothing comes. */
  feed: "live" | "wild" | "lost";
  /** What the backend's access rules refuse. */
  refuses?: CloudRoomEvent["type"];
}

/** What was scored last of each training, by its start. */
export function findNewestScored(events: readonly CloudRoomEvent[]): Map<string, CloudRoomEvent> {
  const scored = new Map<string, CloudRoomEvent>();
  let start = "";
  for (const event of events) {
    if (event.type === "training.open") start = String(event.payload.startedAt);
    // A score that names no start belongs to the training opened last before it. Events run from
    // oldest to newest, so a later score of the same training replaces the earlier one.
    if (isScored(event)) scored.set(String(event.payload.startedAt ?? start), event);
  }
  return scored;
}

/** The record of a training names it. */
export const getScoringTime = ({ payload }: CloudRoomEvent) => payload.endedAt ?? payload.submittedAt;

/** A backend in memory, where stored events get the numbers 1, 2, 3, … as in the real one. */
export function createTestBackend() {
  const events: CloudRoomEvent[] = [];
  const members = new Map<CloudRoomSubscribeOptions, Line>();
  const uploads: CloudAudioUploadRequest[] = [];
  let deliveries = 0;

  function deliver(event: CloudRoomEvent): void {
    for (const [{ onEvent }, line] of members) {
      if (line.feed === "lost") continue;
      // On a wild line successive deliveries take 10, 710, 1410 and again 10 ms, so a fourth event
      // sent at once overtakes the second and third. The copy after 900 ms may even come before
      // its original. The counter is shared by all wild lines.
      const delays = line.feed === "live" ? [10] : [(deliveries++ % 3) * 700 + 10, 900];
      for (const delay of delays) setTimeout(() => line.isCut || onEvent(event), delay);
    }
  }

  function tellWhoIsHere(): void {
    // Presence ignores the state of the line: a cut device counts as here until it unsubscribes.
    const here = [...members.keys()].map((member) => ({ ...member, onlineAt: "2027-03-01T09:00:00.000Z" }));
    for (const { onPresenceChange } of members.keys()) onPresenceChange(summarizeCloudPresence({ here }));
  }

  function store(event: CloudRoomEvent): void {
    // A device that got no answer may send the same event again; its clientEventId keeps it from
    // being stored and delivered twice.
    if (events.some(({ clientEventId }) => clientEventId === event.clientEventId)) return;
    const stored = { ...event, id: `row-${events.length + 1}`, seq: events.length + 1 };
    events.push(stored);
    deliver(stored);
  }

  async function reach(line: Line): Promise<void> {
    await wait(line.delayMs);
    if (line.isCut) throw new TypeError("Failed to fetch");
  }

  function connect(line: Line): CloudTrainingRoomPort {
    return {
      createRoom: async () => ROOM_ID,
      getRoom: () => Promise.reject(new Error("not needed")),
      async findPatientLanguage() {
        await reach(line);
        return patient.language;
      },
      listPatientRooms: async () => [],
      listTherapistRooms: async () => [],
      async fetchEventsAfter(_, seq) {
        await reach(line);
        // The event at index 0 has number 1, so slicing at a number gives exactly the later
        // events: of three, those after 2 are just the third.
        return events.slice(seq);
      },
      subscribeRoom(options) {
        // The options object itself is the key, so two devices of one user are separate members.
        members.set(options, line);
        tellWhoIsHere();
        return {
          async send(event) {
            await reach(line);
            // A refusal comes before storing and leaves no trace, whereas a lost answer below is
            // thrown once the event is stored and on its way to the members.
            if (event.type === line.refuses) {
              throw new Error("Failed to send cloud room event: refused", { cause: { code: "42501" } });
            }
            store(event);
            if (line.losesAnswers) throw new TypeError("Failed to fetch");
          },
          unsubscribe() {
            members.delete(options);
            tellWhoIsHere();
          },
        };
      },
      async uploadAudio(request) {
        await reach(line);
        uploads.push(request);
        return { audioId: "audio-1", storagePath: "a/b.webm", playableUrl: "https://files.example/b.webm" };
      },
    };
  }

  const patient: { language?: TrainingLanguage } = {};

  /** A learner's history, which all devices and visits share. */
  const history: TrainingRecordInput[] = [];

  /** What one of the learner's devices does for the history. */
  function createResults(line: Line) {
    async function findMissingRoomResults(): Promise<MissingRoomResult[]> {
      await reach(line);
      return [...findNewestScored(events)].flatMap(([recordId, event]) => {
        const filed = history.find(({ id }) => id === recordId);
        // A record filed with the newest scoring time is complete. One with another time is
        // reported with `isFiled` true, and a training without a record with false.
        if (filed?.metadata?.endedAt === getScoringTime(event)) return [];
        const { clientEventId, createdAt } = event;
        return { roomId: ROOM_ID, clientEventId, recordId, endedAt: createdAt, isFiled: !!filed };
      });
    }
    return createRoomResults({
      getCurrentUser: () => ({ id: "patient-user" }) as UserProfile,
      getPort: () => connect(line),
      findMissingRoomResults,
      async deleteOlderScores(recordId, endedAt) {
        await wait(20);
        const index = history.findIndex(
          ({ id, metadata }) => id === recordId && metadata?.endedAt !== endedAt,
        );
        if (index >= 0) history.splice(index, 1);
      },
      async saveRecord(record) {
        await wait(20);
        // A record whose id is already there is left as it is, so a new score gets in only after
        // deleteOlderScores has removed the old one. That also keeps ids unique, which is why
        // removing a single match is enough there.
        if (!history.some(({ id }) => id === record.id)) history.push(record);
        return true;
      },
    });
  }

  return { patient, events, uploads, history, connect, createResults };
}

/**
 * Counts on across backends, so no two devices entered by the same test file share a session id.
 */
let devices = 0;

/** Enters the room on one device. */
export function enter(role: CloudRole, backend: ReturnType<typeof createTestBackend>) {
  const line: Line = { isCut: false, delayMs: 20, losesAnswers: false, feed: "live" };
  const member: CloudRoomStoreOptions = { roomId: ROOM_ID, role, userId: `${role}-user` };
  const port = backend.connect(line);
  // Separate from `member`, so that a test can switch the signed-in user while the room keeps the
  // one who entered.
  const account = { id: member.userId };
  const keepRoomResults = backend.createResults(line);
  /** What the user was asked, and says to it. */
  const questions: string[] = [];
  const answers = { confirm: true };
  devices += 1;
  const services = {
    deviceSessionId: `device-${devices}`,
    ...{ keepRoomResults, getPort: () => port, getUserId: () => account.id },
    // `push` returns the new length, which is above 0, so the question is noted and the prepared
    // answer is returned.
    confirm: (question: string) => questions.push(question) > 0 && answers.confirm,
  };
  const room = createCloudRoomStore(member, services);
  // The room is joined before the caller gets it; `leave` is the function that join returned.
  return { room, line, account, questions, answers, leave: room.join() };
}
