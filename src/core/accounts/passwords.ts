export const PASSWORD_MIN_LENGTH = 6;

/** The rule that sign-in, sign-up and password change share. */
export function validatePassword(password: string): { valid: boolean; message: string } {
  if (!password?.trim()) return { valid: false, message: "请输入密码" };
  if (password.length < PASSWORD_MIN_LENGTH) {
    return { valid: false, message: `密码至少需要${PASSWORD_MIN_LENGTH}位字符` };
  }
  return { valid: true, message: "" };
}

const ITERATIONS = 210_000;

const toHex = (bytes: Uint8Array) => Array.from(bytes, (byte) => byte.toString(16).padStart(2, "0")).join("");
const fromHex = (hex: string) => Uint8Array.from(hex.match(/../g) ?? [], (byte) => Number.parseInt(byte, 16));

async function hashPassword(password: string, salt: Uint8Array<ArrayBuffer>, iterations: number) {
  const { subtle } = globalThis.crypto;
  if (!subtle) return hashWithoutBrowser(password, salt, iterations);
  const key = await subtle.importKey("raw", new TextEncoder().encode(password), "PBKDF2", false, [
    "deriveBits",
  ]);
  const bits = await subtle.deriveBits({ name: "PBKDF2", hash: "SHA-256", salt, iterations }, key, 256);
  return toHex(new Uint8Array(bits));
}

/** The same, slower: browsers hash nothing for pages that another device opens over plain http. */
async function hashWithoutBrowser(password: string, salt: Uint8Array, iterations: number) {
  const [{ pbkdf2Async }, { sha256 }] = await Promise.all([
    import("@noble/hashes/pbkdf2.js"),
    import("@noble/hashes/sha2.js"),
  ]);
  return toHex(await pbkdf2Async(sha256, password, salt, { c: iterations, dkLen: 32 }));
}

/** A salted one-way hash, kept on the device in place of the password of an account that exists only there. */
export async function createPasswordVerifier(password: string): Promise<string> {
  const salt = crypto.getRandomValues(new Uint8Array(16));
  return `${ITERATIONS}:${toHex(salt)}:${await hashPassword(password, salt, ITERATIONS)}`;
}

export async function matchesPassword(password: string, verifier: string | undefined): Promise<boolean> {
  const [iterations, salt, hash] = (verifier ?? "").split(":");
  if (!iterations || !salt || !hash) return false;
  return (await hashPassword(password, fromHex(salt), Number(iterations))) === hash;
}
