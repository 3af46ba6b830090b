import { token, type Token, type TokenType } from "#common/records/token.ts";
import type { Store } from "./data/store.ts";
import { generateToken, hashToken } from "./sessions.ts";

// Links that permit one action without signing in.

/** Tokens that are never displayed again, of which only hashes are stored. */
const hashedTypes: TokenType[] = ["restore", "accountConsent"];
const toStored = (type: TokenType, text: string) => (hashedTypes.includes(type) ? hashToken(text) : text);

/** Creates a token and returns its text for the link. With a user, it is listed in their links. */
export function issueToken(
  store: Store,
  type: TokenType,
  expiry: string | null,
  payload: Record<string, unknown>,
  userId: string | null = null,
): string {
  const text = generateToken();
  store.insert(token, { token: toStored(type, text), type, expiry, payload, userId });
  return text;
}

/** Returns the valid token of a link. */
export function findToken(store: Store, type: TokenType, text: string, now: Date): Token | undefined {
  return store.find(token, "token = ? AND type = ? AND (expiry IS NULL OR expiry > ?)", toStored(type, text), type, now.toISOString())[0];
}

export const deleteToken = (store: Store, usedToken: Token) => store.remove(token, usedToken.id);
