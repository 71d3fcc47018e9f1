/*
 * Checks what the state endpoint tells a page under three settings; readSettings turns each into
 * fields of the call.
 */
import { expect, test } from "vitest";
import { readSettings } from "../settings";
import type { ApiCall } from "./endpoint";
import { STATE_ENDPOINT } from "./state";

const CHAT = { CHAT_URL: "http://127.0.0.1:1/v1", CHAT_MODEL: "m" };
const COMING = { speech: "coming", percent: 40 };

test.each([
  { name: "nothing set up", env: {}, speech: { speech: "none" } as const, scores: false, texts: false },
  { name: "the model on its way", env: CHAT, speech: COMING, scores: false, texts: true },
  {
    name: "the operator's own services",
    env: { SERVICES_ORIGIN: "http://127.0.0.1:1" },
    own: COMING,
    speech: { speech: "ready" } as const,
    scores: true,
    texts: true,
  },
])("$name", async ({ env, speech, own = speech, scores, texts }) => {
  // own is what the recogniser reports, and speech what the page is told. They differ only in the
  // last case, where the operator's services count as ready while the model is still at 40
  // percent.
  const call = { ...readSettings(env), recogniser: { state: () => own } } as unknown as ApiCall;
  const { body } = await STATE_ENDPOINT.run(call as never);
  expect(body).toEqual({ ...speech, scores, texts });
});
