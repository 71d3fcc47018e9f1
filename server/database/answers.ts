import { DISK_FULL, DISK_FULL_CODE } from "../disk";

export type DatabaseError = Error & { code: string; detail?: string; hint?: string };

export const raised = ({ code, message, detail, hint }: DatabaseError) =>
  Response.json({ code, message, details: detail ?? null, hint: hint ?? null }, { status: 400 });

/** As the database numbers a statement that goes beyond its limits. */
export const TOO_LARGE_CODE = "54000";

const refused = (status: number, code: string, message: string) =>
  Response.json({ code, message, details: null, hint: null }, { status });

/** 503 and no other status: on this one a client keeps its session and what it has to send. */
export const unavailable = (message: string, code: string) => refused(503, code, message);

/** Not 503: clients repeat what that one answers, and this would stop everybody once more. */
export const stoppedForBurden = () => refused(500, "57014", "这个请求占用服务器太久，已被停止");
export const refusedForBurden = () => refused(429, "53400", "这个账号占用服务器太久，请一小时后再试");
export const refusedSearch = () =>
  refused(400, "PGRST100", "Without an account only short and exact questions are answered");

/** As the database itself words it for them. */
export const refusedGuest = () => refused(401, "42501", "permission denied: sign in first");
export const tooLarge = () => refused(413, TOO_LARGE_CODE, "内容过多，请分几次保存");

export const refusedForSpace = () => unavailable(DISK_FULL, DISK_FULL_CODE);

/** "2027-01-01 02:32:41.5+00" as the hosted backend writes it. */
export const isoTime = (text: string) =>
  text.replace(" ", "T").replace(/([+-]\d\d)(:?\d\d)?$/, (_, hours, minutes) => hours + (minutes ?? ":00"));
