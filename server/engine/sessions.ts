import { createHmac, hash, randomBytes } from "node:crypto";
import { choice, declareRecord, link, moment, text } from "#common/record.ts";
import type { UserStatus } from "#common/records/user.ts";
import type { Clock } from "./clock.ts";
import { day } from "./clock.ts";
import type { Kind } from "./data/kind.ts";
import type { Store } from "./data/store.ts";
import { Person } from "./person.ts";

// Only hashes of tokens are stored. A session has one refresh token and one view token for its whole life, and any
// number of short-lived access tokens, since other tabs still hold the older ones.

/** What ended a session before its time: a new password, an account that was closed, a company that has moved. */
const endings = ["password", "account", "address"] as const;
export type Ending = (typeof endings)[number];

const session = declareRecord("session", {
  userId: link("user", { required: true }),
  refresh: text({ required: true }),
  view: text({ required: true }),
  endsAt: moment({ required: true }),
  ended: choice(endings),
});

const access = declareRecord("access", {
  sessionId: link("session", { required: true }),
  token: text({ required: true }),
  endsAt: moment({ required: true }),
});

/** When somebody was given an access token for the last time: the tokens themselves go. */
export const lastAccess = declareRecord("lastAccess", { userId: link("user", { required: true }), at: moment({ required: true }) });

export const sessionKinds: Kind[] = [
  { record: lastAccess, indexes: [["userId"]] },
  { record: session, indexes: [["refresh"], ["view"]] },
  { record: access, indexes: [["token"], ["endsAt"]] },
];

export type Tokens = { token: string; refresh: string; view: string };
/** Who sent a request, by which access token and in which session. */
export type Bearer = { token: string; session: string; person: Person };

/** Letters, digits, "-" and "_" alone, since links carry tokens unencoded. */
export const generateToken = () => randomBytes(32).toString("base64url");
export const hashToken = (token: string) => hash("sha256", token, "base64url");
/** The same for the whole life of a refresh token, without being stored. */
const viewOf = (refresh: string) => createHmac("sha256", refresh).update("view").digest("base64url");

export class Sessions {
  readonly #clock: Clock;
  readonly #accessLife: number;

  constructor(clock: Clock, accessLife: number) {
    this.#clock = clock;
    this.#accessLife = accessLife;
  }

  start(store: Store, user: string, remember: boolean): Tokens {
    const refresh = generateToken();
    const view = viewOf(refresh);
    const endsAt = this.#clock.in(remember ? 90 * day : day);
    const id = store.insert(session, { userId: user, refresh: hashToken(refresh), view: hashToken(view), endsAt });
    return { token: this.#access(store, id), refresh, view };
  }

  /** Answers any number of times, also at once: each tab refreshes for itself. Whose session was ended learns by what. */
  refresh(store: Store, refresh: string): { user: string; tokens?: Tokens; ended?: Ending } | undefined {
    const [found] = store.find(session, "refresh = ? AND endsAt > ?", hashToken(refresh), this.#now());
    if (!found) return undefined;
    const { id, userId: user, ended } = found;
    return ended ? { user, ended } : { user, tokens: { token: this.#access(store, id), refresh, view: viewOf(refresh) } };
  }

  /** Who holds an access token, if it still counts. */
  bearer(store: Store, token: string): Bearer | undefined {
    const found = store.remember(`access ${token}`, () =>
      store.first<{ session: string; user: string; endsAt: string }>(
        `SELECT session.id AS session, session.userId AS user, access.endsAt FROM access JOIN session ON session.id = access.sessionId WHERE token = ?`,
        hashToken(token),
      ),
    );
    const person = found && found.endsAt > this.#now() ? personOf(store, found.user) : undefined;
    return person && { token, session: found!.session, person };
  }

  /** Who may read files by the address of an image, which cannot carry an access token. */
  viewer(store: Store, view: string): Person | undefined {
    const [found] = store.find(session, "view = ? AND endsAt > ? AND ended IS NULL", hashToken(view), this.#now());
    return found && personOf(store, found.userId);
  }

  isViewOf(store: Store, id: string, view: string): boolean {
    return store.get(session, id)?.view === hashToken(view);
  }

  end(store: Store, user: string, ended: Ending, kept = ""): void {
    for (const { id } of store.find(session, "userId = ? AND id <> ?", user, kept)) {
      store.run("DELETE FROM access WHERE sessionId = ?", id);
      store.update(session, id, { ended });
    }
  }

  /** Holds all sessions, and gives what puts back those that are gone then, for whoever is still there. */
  hold(store: Store): () => void {
    const [sessions, tokens] = [store.find(session, "true"), store.find(access, "true")];
    return () => {
      const isKnown = ({ userId }: { userId: string }) => store.first("SELECT 1 FROM user WHERE id = ?", userId) !== undefined;
      for (const held of sessions) if (!store.get(session, held.id) && isKnown(held)) store.insert(session, held);
      for (const held of tokens) if (!store.get(access, held.id) && store.get(session, held.sessionId)) store.insert(access, held);
    };
  }

  /** Forgets what has expired. */
  clean(store: Store): void {
    store.run("DELETE FROM access WHERE endsAt <= ?", this.#now());
    for (const found of store.find(session, "endsAt <= ?", this.#now())) store.remove(session, found.id);
  }

  #access(store: Store, sessionId: string): string {
    const token = generateToken();
    const { userId } = store.get(session, sessionId)!;
    const [known] = store.find(lastAccess, "userId = ?", userId);
    if (known) store.update(lastAccess, known.id, { at: this.#now() });
    else store.insert(lastAccess, { userId, at: this.#now() });
    store.insert(access, { sessionId, token: hashToken(token), endsAt: this.#clock.in(this.#accessLife) });
    return token;
  }

  #now(): string {
    return this.#clock.now().toISOString();
  }
}

/** A user with the rights of this moment, as long as the account is active. */
export const hasSignedIn = (store: Store, userId: string): boolean => store.find(lastAccess, "userId = ?", userId).length > 0;

export const personOf = (store: Store, user: string): Person | undefined =>
  store.remember(`person ${user}`, () => peopleAtWork(store, JSON.stringify([user]))[0]);

/** Thousands of people share a few roles, and their long lists are read once. */
const keysOf = (store: Store, role: string | null) =>
  store.remember(`keys of ${role}`, () => {
    const found = store.first<{ permissions: string | null }>("SELECT permissions FROM role WHERE id = ?", role);
    return found?.permissions ? (JSON.parse(found.permissions) as string[]) : [];
  });

/** Those of some users whose accounts are active, or in another of these states, by a list of ids in JSON. */
export function peopleAtWork(store: Store, ids: string, statuses: readonly UserStatus[] = ["active"]): Person[] {
  const found = store.all<{ id: string; roleId: string | null }>(
    "SELECT id, roleId FROM user WHERE status IN (SELECT value FROM json_each(?)) AND id IN (SELECT value FROM json_each(?))",
    JSON.stringify(statuses),
    ids,
  );
  const keys = new Map([...new Set(found.map(({ roleId }) => roleId))].map((role) => [role, keysOf(store, role)]));
  return found.map(({ id, roleId }) => new Person(id, keys.get(roleId)!));
}
