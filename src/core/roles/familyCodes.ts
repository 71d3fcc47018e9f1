/*
 * Checks, creates, lists and consumes the codes that link family members to a learner, each
 * through its own backend function. Codes given by the user are trimmed and upper-cased before
 * they go out, and answers are read leniently into fixed shapes, with defaults for absent fields.
 * Checking has its own path with fixed texts and its own order of refusals; the other three share
 * one caller that turns known backend messages into the user's language. The functions exported at
 * the end are one instance of the factory, built on the default dependencies.
 */
import { errorMessage } from "../config";
import { getLanguagePreference } from "../locale";
import { defaultRoleDeps, type RoleDeps, requireAccessCenterBackend } from "./deps";
import type { FamilyCodeCheck, FamilyRegistrationCode } from "./types";

/**
 * The order matters: inOwnWording picks by position, 0 for Mandarin and 1 for Cantonese.
 */
type Wording = readonly [mandarin: string, cantonese: string];

/** What the backend's functions say, and what the user reads; the first match counts. */
const FAMILY_CODE_ERRORS: readonly (readonly [said: string, Wording])[] = [
  [
    "family account limit reached",
    ["已达到家属账号数量上限（最多 2 个）", "家屬賬號已經到咗上限（最多 2 個）"],
  ],
  [
    "unused family code limit reached",
    ["仍有未使用的家属码，请先复制或使用已有家属码", "仲有未用嘅家屬碼，請先複製或者使用現有嘅家屬碼"],
  ],
  ["family registration code not found", ["家属码不存在或已失效", "冇呢個家屬碼，或者已經失效"]],
  ["family registration code already used", ["该家属码已被使用", "呢個家屬碼已經用咗"]],
];

/**
 * `as const satisfies` checks that each entry is a pair and still keeps the literal keys, so say()
 * accepts no key that lacks a text.
 */
const TEXTS = {
  notMade: ["家属码生成失败", "家屬碼生成失敗"],
  unread: ["家属码读取失败", "家屬碼讀取失敗"],
  notUsed: ["家属码使用失败", "家屬碼使用失敗"],
  noBackend: ["当前为离线模式，无法验证家属码", "而家係離線模式，驗證唔到家屬碼"],
  unreadable: ["家属码验证失败，请检查网络后重试", "家屬碼驗證失敗，請檢查網絡之後再試"],
  unknown: ["家属码不存在，请核对后重新输入", "冇呢個家屬碼，請核對之後再輸入"],
  revoked: ["该家属码已停用，请联系练习者重新生成", "呢個家屬碼已經停用，請聯絡練習者再生成"],
  expired: ["该家属码已过期，请联系练习者重新生成", "呢個家屬碼已經過期，請聯絡練習者再生成"],
  used: ["该家属码已被使用，请联系练习者重新生成", "呢個家屬碼已經用咗，請聯絡練習者再生成"],
} as const satisfies Record<string, Wording>;

/**
 * The preference is read at each call, so a change of language shows in the next message. Only
 * "zh-HK" selects Cantonese; every other value gets Mandarin.
 */
const inOwnWording = (wording: Wording): string =>
  wording[getLanguagePreference().uiLanguage === "zh-HK" ? 1 : 0];
const say = (key: keyof typeof TEXTS): string => inOwnWording(TEXTS[key]);

type Row = Record<string, unknown>;

/**
 * Matches by substring and without regard to case, so "ERROR: Family Account Limit Reached" finds
 * the entry "family account limit reached". The phrases in the table must stay lower-case for
 * that. A message that matches nothing is returned as it came.
 */
export function describeFamilyCodeError(error: unknown, fallback: string): string {
  const message = errorMessage(error, fallback);
  const lower = message.toLowerCase();
  // Without `?? []` the destructuring would throw when no phrase matches; with it, wording is just
  // undefined.
  const [, wording] = FAMILY_CODE_ERRORS.find(([said]) => lower.includes(said)) ?? [];
  return wording ? inOwnWording(wording) : message;
}

/**
 * Accepts a list of rows or a bare row. An empty list, null or undefined gives {}, so callers can
 * read fields without a check and find them undefined.
 */
const firstRow = (data: unknown): Row => ((Array.isArray(data) ? data[0] : data) ?? {}) as Row;
const textOf = (value: unknown) => (value ? String(value) : "");
const textOrNull = (value: unknown) => (value ? String(value) : null);
const normalizeCode = (code: string) => code.trim().toUpperCase();

/**
 * `??` passes over null and undefined only, so a maximum of 0 from the backend stays 0, while an
 * absent one becomes 2. An empty status, in contrast, turns into "active" through `||`.
 */
function toFamilyCode(row: Row): FamilyRegistrationCode {
  return {
    codeId: textOf(row.code_id ?? row.id),
    code: textOf(row.code),
    status: textOf(row.status) || "active",
    patientUserId: textOf(row.patient_user_id),
    codeExpiresAt: textOrNull(row.code_expires_at),
    usedBy: textOrNull(row.used_by),
    usedAt: textOrNull(row.used_at),
    activeFamilyCount: Number(row.active_family_count ?? 0),
    unusedFamilyCodeCount: Number(row.unused_family_code_count ?? 0),
    maxFamilyCount: Number(row.max_family_count ?? 2),
  };
}

export function normalizeFamilyCodeList(data: unknown): FamilyRegistrationCode[] {
  // A value that is neither a list nor an object holding one ends as []: for the string
  // "nonsense", `codes` is undefined.
  const list = Array.isArray(data) ? data : (data as { codes?: unknown } | null)?.codes;
  return Array.isArray(list) ? list.map(toFamilyCode) : [];
}

/** The codes through which a learner invites family members. All of these throw the text to show. */
export function createFamilyCodes({ client, isBackendConfigured, now }: RoleDeps) {
  // Callers pass the fallback already worded in the user's language; it is shown when the
  // backend's error has no usable text of its own.
  async function callFamilyFunction(name: string, args: Row, fallback: string): Promise<unknown> {
    requireAccessCenterBackend(isBackendConfigured);
    const { data, error } = await client.rpc(name, args);
    // An empty code: the line broke, and the browser's own words for that help nobody.
    if (error) throw new Error(describeFamilyCodeError(error.code === "" ? null : error, fallback));
    return data;
  }

  async function validateRegistrationCode(typed: string): Promise<FamilyCodeCheck> {
    if (!isBackendConfigured) throw new Error(say("noBackend"));
    const code = normalizeCode(typed);
    const { data, error } = await client.rpc("check_family_registration_code", { p_code: code });
    if (error) {
      console.error("[roleService] validateRegistrationCode error:", error.message);
      throw new Error(say("unreadable"));
    }

    const row = firstRow(data);
    // An absent time never counts as past. The comparison is strict, so a code that ends exactly
    // now is still accepted.
    const isPast = (time: unknown) => Boolean(time) && Date.parse(String(time)) < now();
    // The order of these checks decides which reason is shown. A missing row has no id and must be
    // caught first, and a code that is both used and past its time is reported as expired.
    if (!row.id) throw new Error(say("unknown"));
    if (row.status === "revoked") throw new Error(say("revoked"));
    if (isPast(row.expires_at) || isPast(row.code_expires_at)) throw new Error(say("expired"));
    if (row.status === "used") throw new Error(say("used"));

    // Reached only by a code that passed every check above. If the row doesn't repeat the code,
    // the normalized input takes its place, and empty ids and times become undefined.
    return {
      codeId: textOf(row.id),
      code: textOf(row.code) || code,
      role: "family",
      codeType: "family",
      patientId: textOf(row.patient_user_id) || undefined,
      canRegisterFamily: true,
      familyUsedCount: Number(row.family_used_count ?? 0),
      maxFamilyCount: Number(row.max_family_count ?? 2),
      codeExpiresAt: textOf(row.code_expires_at ?? row.expires_at) || undefined,
    };
  }

  async function createFamilyRegistrationCode(patientUserId: string): Promise<FamilyRegistrationCode> {
    const args = { p_patient_user_id: patientUserId };
    return toFamilyCode(
      firstRow(await callFamilyFunction("create_family_registration_code", args, say("notMade"))),
    );
  }

  async function listFamilyRegistrationCodes(patientUserId: string): Promise<FamilyRegistrationCode[]> {
    const args = { p_patient_user_id: patientUserId };
    return normalizeFamilyCodeList(
      await callFamilyFunction("list_family_registration_codes", args, say("unread")),
    );
  }

  // The code is normalized just as in the check, so input that passed there is sent here in the
  // same form. An empty relationship gets the default as well as an absent one.
  async function consumeFamilyRegistrationCode(use: {
    code: string;
    familyUserId: string;
    relationship?: string;
  }): Promise<{ patientUserId: string; familyUserId: string }> {
    const args = {
      p_code: normalizeCode(use.code),
      p_family_user_id: use.familyUserId,
      p_relationship: use.relationship || "家属",
    };
    const row = firstRow(await callFamilyFunction("consume_family_registration_code", args, say("notUsed")));
    // The family member's id can fall back on the one the caller gave; the learner's id is known
    // only to the backend and is "" when the answer lacks it.
    return {
      patientUserId: textOf(row.patient_user_id),
      familyUserId: textOf(row.family_user_id) || use.familyUserId,
    };
  }

  return {
    validateRegistrationCode,
    createFamilyRegistrationCode,
    listFamilyRegistrationCodes,
    consumeFamilyRegistrationCode,
  };
}

/**
 * The PURE mark tells a bundler that the call has no side effects, so it may be dropped when its
 * result isn't used.
 */
export const {
  validateRegistrationCode,
  createFamilyRegistrationCode,
  listFamilyRegistrationCodes,
  consumeFamilyRegistrationCode,
} = /* @__PURE__ */ createFamilyCodes(defaultRoleDeps());
