import { token, type Token, type TokenType } from "#common/records/token.ts";
import type { Store } from "./data/store.ts";
import { generateToken, hashToken } from "./sessions.ts";

// Links by which somebody does one thing without signing in.

/** Tokens whose links nobody needs to see again; only their hashes are stored. */
const hidden: TokenType[] = ["restore", "accountConsent"];
const stored = (type: TokenType, text: string) => (hidden.includes(type) ? hashToken(text) : text);

/** Makes a token and tells the text that goes into its link. With a user named, it is listed among what this person holds. */
export function issueToken(
  store: Store,
  type: TokenType,
  expiry: string | null,
  payload: Record<string, unknown>,
  userId: string | null = null,
): string {
  const text = generateToken();
  store.insert(token, { token: stored(type, text), type, expiry, payload, userId });
  return text;
}

/** The token of a link, as long as it counts. */
export function findToken(store: Store, type: TokenType, text: string, now: Date): Token | undefined {
  return store.find(token, "token = ? AND type = ? AND (expiry IS NULL OR expiry > ?)", stored(type, text), type, now.toISOString())[0];
}

export const dropToken = (store: Store, used: Token) => store.remove(token, used.id);
