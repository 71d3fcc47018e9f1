import type { ServiceState } from "../../src/speech/serviceState";
import type { Endpoint } from "./endpoint";

/** What the page may count on, so that it sends no recording to nobody. */
export const STATE_ENDPOINT: Endpoint = {
  method: "GET",
  token: "guest",
  async run({ servicesOrigin, texts, recogniser }) {
    const body: ServiceState = {
      ...(servicesOrigin ? { speech: "ready" } : recogniser.state()),
      scores: servicesOrigin !== null,
      texts: servicesOrigin !== null || texts !== null,
    };
    return { body };
  },
};
