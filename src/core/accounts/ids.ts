/** True for the ids of backend accounts and rows; ids made on this device never pass. */
export const isUuid = (id: string): boolean =>
  /^[0-9a-f]{8}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{12}$/i.test(id);

/** Accounts and records that exist only on this device. */
export const isLocalId = (id: string): boolean => id.startsWith("local-");
