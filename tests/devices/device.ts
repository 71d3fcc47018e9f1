/*
 * Builds the application's services for one simulated device, so that tests can run several people
 * and devices against one server. All requests of the services go through `send`, which fails or
 * passes them according to the shared `connection` object that a test may change at any time. The
 * services depend on each other in order: accounts need the roles, the history needs the accounts,
 * and sign-up needs all three. Passing the store of an earlier device acts as a restart with the
 * same storage.
 */
import {
  createAccountService,
  createPersonalRecords,
  createRoomResultsQuestion,
  createRoomScores,
  createSignUp,
  createTrainingHistory,
} from "@/core";
import { createBackendClient, createMemoryStore } from "@/core/config";
import { createApiFetch } from "@/core/config/apiAuth";
import { createDirectory } from "@/core/roles/directory";
import { createFamilyCodes } from "@/core/roles/familyCodes";
import { createPasswordResets } from "@/core/roles/passwordResets";
import { createRelations } from "@/core/roles/relations";
import { createRoleRecords } from "@/core/roles/roleRecords";
import type { TestServer } from "../../server/testing";

/**
 * One person's phone: its own store, session and connection, and the application's services on top. `breaksAt` names a
 * request that still arrives; its answer doesn't, nor does anything after it.
 */
export function openDevice(server: TestServer, store = createMemoryStore()) {
  const connection: { state: "up" | "down" | "loses answers"; breaksAt?: RegExp } = { state: "up" };
  const send: typeof fetch = async (input, init) => {
    // Fails before anything is sent, so the server never learns of the request. With "loses
    // answers" the request arrives, and the error comes only after it.
    if (connection.state === "down") throw new TypeError("Failed to fetch");
    const isPath = typeof input === "string" && input.startsWith("/");
    const response = await fetch(isPath ? server.origin + input : input, init);
    // Tested once the server has answered, on text such as "GET /path". Going "down" here loses
    // this answer and stops later requests before they leave.
    if (connection.breaksAt?.test(`${init?.method ?? "GET"} ${input}`)) connection.state = "down";
    if (connection.state !== "up") throw new TypeError("Failed to fetch");
    return response;
  };
  const client = createBackendClient(server.origin, server.publicKey, store, send);
  const fetchFromApi = createApiFetch(send, client.renewToken);
  const shared = { client, store, isBackendConfigured: true, now: Date.now, fetch: fetchFromApi };

  const roles = {
    ...createRoleRecords(shared),
    ...createFamilyCodes(shared),
    ...createDirectory(shared),
    ...createRelations(shared),
    ...createPasswordResets(shared),
  };
  const accounts = createAccountService({ ...shared, ...roles });
  /** On which days the trainings ended that were ticked off the plan, by their records. */
  const ticks = new Map<string, string>();
  const history = createTrainingHistory({
    ...shared,
    accounts,
    // Stands in for the weekly plan and only notes the day. A record told twice keeps a single
    // entry.
    loadMarkModuleCompleted: async () => async (_userId, _module, endedAt, recordId) => {
      ticks.set(recordId, endedAt.toDateString());
      return true;
    },
  });
  return {
    connection,
    client,
    store,
    fetchFromApi,
    ...roles,
    ...accounts,
    registerUser: createSignUp({ ...shared, ...history, accounts, roles }),
    ...history,
    ticks,
    findMissingRoomResults: createRoomResultsQuestion({ client, accounts }),
    ...createRoomScores({ client, store, accounts }),
    ...createPersonalRecords({ ...shared, accounts, getFamilyPatientId: roles.getFamilyPatientId }),
  };
}

export type Device = ReturnType<typeof openDevice>;

/**
 * Counts across all devices in this module, so that two people with the same name get different
 * usernames.
 */
let signUps = 0;

/** A sign-up form filled in by somebody new. */
export function newcomer(name: string) {
  signUps += 1;
  // The first "mei" becomes "mei1" with the number "codemei1xx", filled up to ten characters;
  // longer names need no filling.
  const username = `${name}${signUps}`;
  return {
    username,
    password: `${name}-secret`,
    name,
    age: 60,
    gender: "female" as const,
    idNumber: `code${username}`.padEnd(10, "x"),
    educationYears: 9,
  };
}
