/*
 * Runs a guide's read through the plan store and a backend client whose answers are canned. A full
 * row must become a plan and an empty list null, while an answer without the row's ids must throw.
 */
import { expect, test, vi } from "vitest";
import { createBackendClient, createMemoryStore } from "@/core";
import { createPlanReview } from "./planReview";
import { createPlanStore } from "./planStore";

/**
 * Must be a UUID: for other ids the store doesn't ask the backend, and even the first two cases
 * would throw.
 */
const MEI = "0f8fad5b-d9cb-469f-a165-70867728950e";
const ROW = { id: "7c9e6679-7425-40de-944b-e07fc1f90ae7", user_id: MEI, week_start: "2027-03-02" };

test.each([
  { name: "a plan", answer: [{ ...ROW, plan_data: {} }], read: { id: ROW.id, weekStart: "2027-03-02" } },
  { name: "no plan", answer: [], read: null },
  { name: "an object that is no plan", answer: {}, read: "unreadable" },
  { name: "a list of something else", answer: [{ message: "请先登录网络" }], read: "unreadable" },
])("a guide reads a learner's plan: $name", async ({ answer, read }) => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const store = createMemoryStore();
  const client = createBackendClient("https://backend.example", "key", store, async () =>
    Response.json(answer),
  );
  const accounts = { hasValidSession: async () => true };
  const review = createPlanReview(createPlanStore({ client, isBackendConfigured: true, store, accounts }));
  const reading = review.readLearnerPlan(MEI);
  // A null `read` is compared as null itself; otherwise only id and weekStart count.
  if (read === "unreadable") await expect(reading).rejects.toThrow("could not be read");
  else expect(await reading).toEqual(read && expect.objectContaining(read));
});
