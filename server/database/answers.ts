import { DISK_FULL, DISK_FULL_CODE } from "../disk";

export type DatabaseError = Error & { code: string; detail?: string; hint?: string };

export const raised = ({ code, message, detail, hint }: DatabaseError) =>
  Response.json({ code, message, details: detail ?? null, hint: hint ?? null }, { status: 400 });

/** 503 and no other status: on this one a client keeps its session and what it has to send. */
export const unavailable = (message: string, code: string) =>
  Response.json({ code, message, details: null, hint: null }, { status: 503 });

export const refusedForSpace = () => unavailable(DISK_FULL, DISK_FULL_CODE);

/** "2027-01-01 02:32:41.5+00" as the hosted backend writes it. */
export const isoTime = (text: string) =>
  text.replace(" ", "T").replace(/([+-]\d\d)(:?\d\d)?$/, (_, hours, minutes) => hours + (minutes ?? ":00"));
