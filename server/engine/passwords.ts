import { randomBytes, scrypt, timingSafeEqual } from "node:crypto";
import { promisify } from "node:util";
import { declareRecord, flag, link, text } from "#common/record.ts";
import { readValue } from "#common/values.ts";
import type { Kind } from "./data/kind.ts";
import type { Store } from "./data/store.ts";
import { invalidFields } from "./httpError.ts";
import { ConcurrencyLimiter } from "./concurrencyLimiter.ts";

/** Stored separately from users, so that no response can contain it. */
const password = declareRecord("password", {
  userId: link("user", { required: true }),
  hash: text({ required: true }),
  /** The initial password of the demo company. */
  isDemo: flag(),
});

export const passwordKind: Kind = { record: password };

/** Validates a new password. */
export function readPassword(sent: unknown, min = 1): string {
  const result = readValue({ type: "text", required: true, min, max: 190 }, sent);
  if (result.error) throw invalidFields({ password: [result.error] });
  return result.value as string;
}

export async function setPassword(store: Store, userId: string, plain: string): Promise<void> {
  storePassword(store, userId, await hashPassword(plain));
}

export function storePassword(store: Store, userId: string, hash: string, { isDemo = false } = {}): void {
  const [existing] = store.find(password, "userId = ?", userId);
  if (existing) store.update(password, existing.id, { hash, isDemo });
  else store.insert(password, { userId, hash, isDemo });
}

/** Copies the password of another demo account. */
export function sharePassword(store: Store, from: string, to: string): void {
  const [existing] = store.find(password, "userId = ?", from);
  if (existing) storePassword(store, to, existing.hash, { isDemo: true });
}

/**
 * Checks whether a person has set a password, in place of the demo's. Older versions did not store `isDemo`, but there, only demo accounts
 * share a hash, because each password that is set has its own salt. When demo data was added again, the new accounts got copies of the
 * owner's password. A password that was set before these copies were created is the owner's own.
 */
export const hasOwnPassword = (store: Store, userId: string): boolean =>
  store.find(
    password,
    `userId = ? AND isDemo IS NOT 1 AND NOT EXISTS (
      SELECT 1 FROM password AS other
      WHERE other.hash = password.hash AND other.id <> password.id AND other.isDemo IS NOT 1
        AND (password.updatedAt = password.createdAt OR other.createdAt <= password.updatedAt)
    )`,
    userId,
  ).length > 0;

/** Takes equally long for unknown users, so that the response time reveals nothing. */
export async function verifyPassword(store: Store, userId: string | undefined, plain: string): Promise<boolean> {
  const stored = userId === undefined ? undefined : store.find(password, "userId = ?", userId)[0];
  const isCorrect = await compare(plain, stored?.hash ?? formatHash(randomBytes(16), randomBytes(32)));
  return isCorrect && stored !== undefined;
}

/** Hashes two passwords at a time, with up to 40 waiting, because hashing uses the same threads as reading files. */
const limiter = new ConcurrencyLimiter(2, 40);

const scryptAsync = promisify<string, Buffer, number, { N: number; r: number; p: number; maxmem: number }, Buffer>(scrypt);
const deriveKey = (...args: Parameters<typeof scryptAsync>) => limiter.run(() => scryptAsync(...args));
/** Cost of hashing, which tests reduce. */
export const cost = { N: 2 ** 15, r: 8, p: 1, maxmem: 64 * 2 ** 20 };

/** Stores the cost with the hash, so that earlier hashes remain valid when the cost changes. */
const formatHash = (salt: Buffer, hash: Buffer) =>
  ["scrypt", cost.N, cost.r, cost.p, salt.toString("base64url"), hash.toString("base64url")].join("$");

export async function hashPassword(plain: string): Promise<string> {
  const salt = randomBytes(16);
  return formatHash(salt, await deriveKey(plain.trim(), salt, 32, cost));
}

async function compare(plain: string, stored: string): Promise<boolean> {
  const [, N, r, p, salt, hash] = stored.split("$");
  const expected = Buffer.from(hash!, "base64url");
  const actual = await deriveKey(plain.trim(), Buffer.from(salt!, "base64url"), expected.length, {
    ...cost,
    N: Number(N),
    r: Number(r),
    p: Number(p),
  });
  return timingSafeEqual(actual, expected);
}
