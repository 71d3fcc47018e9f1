import { backendClient } from "@/core";
import type { CloudTrainingRoomPort } from "../types";
import { createBackendCloudRoomPort } from "./backendPort";

export { isAccessRefused, isPassingFailure } from "./errors";

let configured: CloudTrainingRoomPort | undefined;
let hasBackendPort = false;

/** Puts another way to the backend in the place of the current one. */
export function configureCloudTrainingRoomPort(port: CloudTrainingRoomPort): void {
  configured = port;
}

export function getCloudTrainingRoomPort(): CloudTrainingRoomPort {
  if (!configured) throw new Error("CloudTrainingRoomPort has not been configured.");
  return configured;
}

/** Sets the application's own backend up, once; what is configured later stays. */
export function ensureCloudTrainingRoomPort(): void {
  if (hasBackendPort) return;
  configureCloudTrainingRoomPort(createBackendCloudRoomPort(backendClient));
  hasBackendPort = true;
}
