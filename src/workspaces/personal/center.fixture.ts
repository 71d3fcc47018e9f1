/*
 * Builds personal centers for tests on replaceable services. `openWithAi` adds a document reader
 * and an AI, then goes through `openCenter`, so both return the center together with the services
 * it runs on, whose mocks a test can inspect.
 */
import { vi } from "vitest";
import type { AssessmentRecord, UserProfile } from "@/core";
import type { CenterServices } from "./centerDeps";
import { createPersonalCenter } from "./personalCenter";

export const MEI: UserProfile = {
  id: "mei",
  username: "mei",
  name: "林美华",
  age: 68,
  gender: "female",
  idNumber: "Code12345",
  educationYears: 9,
  stage: "中期",
  avatarSeed: "mei",
  streak: 1,
  medicalRecords: [],
  assessmentRecords: [],
  role: "patient",
};

/** A page whose services answer like a good day, unless a test says otherwise. */
export function openCenter(given: Partial<CenterServices> = {}, user: UserProfile | null = null) {
  // `given` is spread last, so a test's service replaces the default. `drafts` is a new object at
  // each call, which keeps drafts from leaking between centers.
  const services = {
    getCurrentUser: () => user,
    refreshUserProfile: async () => user,
    readHistory: async () => ({ records: [], isUnread: false }),
    setTrainingLanguage: vi.fn(),
    announceSignUp: vi.fn(),
    drafts: {},
    ...given,
  };
  return { center: createPersonalCenter(services), services };
}

type DocumentAi = Awaited<ReturnType<CenterServices["loadDocumentAi"]>>;

/** A page whose AI reads what the test gives it. */
export function openWithAi(ai: Partial<DocumentAi>, given: Partial<CenterServices> = {}, user = MEI) {
  return openCenter(
    {
      loadDocumentAi: async () =>
        ({
          // The limit itself still passes: 20,000 characters aren't cut, 20,001 are. `...ai`
          // follows and may override this.
          isDocumentCut: (text: string) => text.length > 20_000,
          knowServices: async () => ({ speech: "ready", scores: true, texts: true }),
          ...ai,
        }) as DocumentAi,
      readDocument: async () => ({ parts: [{ data: "AAAA", mimeType: "image/jpeg" }] }),
      startTimer: vi.fn(),
      ...given,
    },
    user,
  );
}

export const ASSESSMENT: AssessmentRecord = {
  id: "row-2",
  date: "2027-03-01T08:00:00.000Z",
  content: "命名较好",
  images: [],
};

/** A promise that the test settles itself. */
export function later<Value>() {
  // The empty function satisfies the compiler. A Promise runs its callback at once, so `settle` is
  // the real one before it is returned.
  let settle: (value: Value) => void = () => {};
  const promise = new Promise<Value>((done) => {
    settle = done;
  });
  return { promise, settle };
}
