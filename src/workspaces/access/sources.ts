/*
 * Reads the seven sources of the access center and turns their rows into typed entries.
 * readAllSources says what to ask for, and readAccessCenterSource repeats the question until a
 * source is exhausted, passing each row through its build function. Failures end up as texts in
 * the shared warnings array, so one broken source doesn't stop the others. Tables are sorted by a
 * column and then by id, which keeps rows with equal values in a fixed order between answers.
 */
import { type BackendClient, errorMessage } from "@/core";
import type { AccessAuditLogEntry, AccessCenterTherapist, AccessCenterUser } from "./types";

type Row = Record<string, string | null>;
/**
 * The count is that of all matching rows, whatever the size of the answer. It is missing where the
 * query didn't ask for it.
 */
type Answer = { data: unknown; error: { message?: string } | null; count?: number | null };
/** Reads the rows from the given place on, and counts them all. */
type ReadRows = (from: number) => PromiseLike<Answer>;

/**
 * Role and status use || so that an empty text gets the default as well as null.
 */
const toUser = (row: Row): AccessCenterUser => ({
  id: row.id ?? "",
  username: row.username ?? "",
  name: row.name ?? "",
  role: row.user_role || "patient",
  globalStatus: row.global_status || "active",
  createdAt: row.created_at || null,
});

/**
 * The table has no username; loadAccessCenterData adds it from the profile. A guide counts as
 * active unless the status is exactly "suspended", so a null status is active too.
 */
const toTherapist = (row: Row): AccessCenterTherapist => ({
  id: row.id ?? "",
  userId: row.user_id ?? "",
  name: row.name ?? "",
  username: "",
  isActive: row.status !== "suspended",
});

/**
 * A binding without a role counts as "primary", which findGuides puts before all other links.
 */
const toGuideBinding = (row: Row) => ({
  patientUserId: row.patient_user_id ?? "",
  therapistUserId: row.therapist_user_id ?? "",
  appId: row.app_id ?? "",
  accessRole: row.access_role || "primary",
});

const toRelation = (row: Row) => ({
  patientId: row.patient_id ?? "",
  therapistId: row.therapist_id ?? "",
  status: row.status || "active",
  relationType: row.relation_type || null,
});

const toFamilyLink = (row: Row) => ({
  familyUserId: row.user_id ?? "",
  patientId: row.patient_id ?? "",
  relationship: row.relationship || null,
  status: row.status || "active",
});

/**
 * A missing status stays empty here instead of becoming "active", as it does for relations and
 * family links.
 */
const toResetRequest = (row: Row) => ({
  id: row.id ?? "",
  userId: row.user_id ?? "",
  username: row.username ?? "",
  idNumberLast4: row.id_number_last4 ?? "",
  status: row.status ?? "",
  createdAt: row.created_at || null,
  processedAt: row.processed_at || null,
});

/**
 * Actor and target are filled in by loadAccessCenterData, once the accounts are known.
 */
const toAuditLogEntry = (row: Row): AccessAuditLogEntry => ({
  id: row.id ?? "",
  actorUserId: row.actor_user_id || null,
  targetUserId: row.target_user_id || null,
  appId: row.app_id || null,
  action: row.action ?? "",
  createdAt: row.created_at || null,
  actor: "",
  target: "",
});

/** Reads one source to its last row. One that fails becomes an empty list and a warning; the others go on. */
async function readAccessCenterSource<Entry>(
  name: string,
  read: ReadRows,
  warnings: string[],
  build: (row: Row) => Entry,
  hint?: string,
): Promise<Entry[]> {
  // Rows that were already read are dropped, so a list is never silently cut short. The name and
  // colon must stay in front: areGuidesKnown recognises a source by them. A source warns at most
  // once, which lets createAccessCenter compare the number of warnings with the number of sources.
  const fail = (message: string) => {
    warnings.push(`${name}: ${message}${hint ? `（${hint}）` : ""}`);
    return [];
  };
  // Catches what is thrown on the way, such as a rejected request; an error inside an answer is
  // dealt with in the loop.
  try {
    const entries: Entry[] = [];
    let isComplete = false;
    while (!isComplete) {
      // Goes on from the number of rows received, not of rows asked for. A server that caps its
      // answers below ROWS_A_READ therefore leaves no gap.
      const { data, error, count } = await read(entries.length);
      if (error) return fail(error.message || "读取失败");
      const rows = Array.isArray(data) ? (data as Row[]) : [];
      for (const row of rows) entries.push(build(row));
      // An empty answer ends the loop even if the count isn't reached, for instance because rows
      // were deleted meanwhile; otherwise it would ask forever. Without a count, the first answer
      // is the last.
      isComplete = rows.length === 0 || entries.length >= (count ?? 0);
    }
    return entries;
  } catch (error) {
    return fail(errorMessage(error, "读取异常"));
  }
}

/** Every account must be found and counted, so all rows are read, in answers of a bearable size. */
const ROWS_A_READ = 10_000;
/**
 * Comes to 2147483647. The function gets this as its own limit, so that the range on the request
 * decides how much one answer holds.
 */
const ALL_ROWS = 2 ** 31 - 1;
/**
 * The log is the exception to reading everything: one request without a count, for the latest
 * entries.
 */
const AUDIT_LOG_ROWS = 100;

/** Starts the seven reads at once. */
export function readAllSources(client: BackendClient, warnings: string[]) {
  /** Oldest first: an account that is made between two answers then moves no other one. */
  const readTable = <Entry>(
    table: string,
    columns: string,
    build: (row: Row) => Entry,
    order = "created_at",
  ) =>
    readAccessCenterSource(
      table,
      (from) =>
        client
          .from(table)
          .select(columns, { count: "exact" })
          .order(order)
          .order("id")
          .range(from, from + ROWS_A_READ - 1),
      warnings,
      build,
    );
  // Turned round after the last row has arrived, so the paging itself still runs oldest first.
  const newestFirst = async <Entry>(read: Promise<Entry[]>) => (await read).reverse();

  // The order of the results is a contract with loadAccessCenterData, which takes them by
  // position. Since a failed source resolves to an empty list, it doesn't make Promise.all reject
  // and lose the other six.
  return Promise.all([
    newestFirst(readTable("profiles", "id, username, name, user_role, global_status, created_at", toUser)),
    readTable("therapists", "id, user_id, name, status", toTherapist, "employee_id"),
    readAccessCenterSource(
      "therapist_patient_access",
      (from) =>
        client
          .rpc(
            "get_access_center_therapist_patient_access_snapshot",
            { p_limit: ALL_ROWS },
            { count: "exact" },
          )
          .range(from, from + ROWS_A_READ - 1),
      warnings,
      toGuideBinding,
      "请应用 deploy/aliyun/sql/044_access_center_dashboard_patient_access_rpc",
    ),
    newestFirst(
      readTable("patient_therapist_relations", "patient_id, therapist_id, status, relation_type", toRelation),
    ),
    newestFirst(readTable("family_members", "user_id, patient_id, relationship, status", toFamilyLink)),
    newestFirst(
      readTable(
        "password_reset_requests",
        "id, user_id, username, id_number_last4, status, created_at, processed_at",
        toResetRequest,
      ),
    ),
    readAccessCenterSource(
      "access_audit_logs",
      () =>
        client
          .from("access_audit_logs")
          .select("id, actor_user_id, target_user_id, app_id, action, created_at")
          .order("created_at", { ascending: false })
          .limit(AUDIT_LOG_ROWS),
      warnings,
      toAuditLogEntry,
    ),
  ]);
}
