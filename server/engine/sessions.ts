import { createHmac, hash, randomBytes } from "node:crypto";
import { choice, declareRecord, link, moment, text } from "#common/record.ts";
import type { UserStatus } from "#common/records/user.ts";
import type { Clock } from "./clock.ts";
import { day } from "./clock.ts";
import type { Kind } from "./data/kind.ts";
import type { Store } from "./data/store.ts";
import { Person } from "./person.ts";

// Only hashes of tokens are stored. A session has one refresh token and one view token, and several
// short-lived access tokens, because other tabs still use earlier ones.

/** Reasons for ending a session early: a new password, a blocked account, or a changed company URL. */
const endReasons = ["password", "account", "address"] as const;
export type EndReason = (typeof endReasons)[number];

const session = declareRecord("session", {
  userId: link("user", { required: true }),
  refresh: text({ required: true }),
  view: text({ required: true }),
  endsAt: moment({ required: true }),
  ended: choice(endReasons),
});

const access = declareRecord("access", {
  sessionId: link("session", { required: true }),
  token: text({ required: true }),
  endsAt: moment({ required: true }),
});

/** Time of a user's latest access token. The tokens themselves expire. */
export const lastAccess = declareRecord("lastAccess", { userId: link("user", { required: true }), at: moment({ required: true }) });

export const sessionKinds: Kind[] = [
  { record: lastAccess, indexes: [["userId"]] },
  { record: session, indexes: [["refresh"], ["view"]] },
  { record: access, indexes: [["token"], ["endsAt"]] },
];

export type Tokens = { token: string; refresh: string; view: string };
/** Authenticated user with access token and session. */
export type Bearer = { token: string; session: string; person: Person };

/** Returns a random token that is safe in URLs. */
export const generateToken = () => randomBytes(32).toString("base64url");
export const hashToken = (token: string) => hash("sha256", token, "base64url");
/** Derives the view token from the refresh token, so that each refresh can return it although only its hash is stored. */
const viewOf = (refresh: string) => createHmac("sha256", refresh).update("view").digest("base64url");

export class Sessions {
  readonly #clock: Clock;
  readonly #accessLifetime: number;

  constructor(clock: Clock, accessLifetime: number) {
    this.#clock = clock;
    this.#accessLifetime = accessLifetime;
  }

  /** Starts a session, which lasts a day, or 90 days with `remember`. */
  start(store: Store, user: string, remember = false): Tokens {
    const refresh = generateToken();
    const view = viewOf(refresh);
    const endsAt = this.#clock.in(remember ? 90 * day : day);
    const id = store.insert(session, { userId: user, refresh: hashToken(refresh), view: hashToken(view), endsAt });
    return { token: this.#issueAccessToken(store, id), refresh, view };
  }

  /** Refreshes a session, any number of times, because each tab does so itself. Returns the reason if the session was ended. */
  refresh(store: Store, refresh: string): { user: string; tokens?: Tokens; ended?: EndReason } | undefined {
    const [found] = store.find(session, "refresh = ? AND endsAt > ?", hashToken(refresh), this.#now());
    if (!found) return undefined;
    const { id, userId: user, ended } = found;
    return ended ? { user, ended } : { user, tokens: { token: this.#issueAccessToken(store, id), refresh, view: viewOf(refresh) } };
  }

  /** Returns the user of an access token that is valid, or was at a given time. */
  bearer(store: Store, token: string, at = this.#clock.now()): Bearer | undefined {
    const found = store.remember(`access ${token}`, () =>
      store.first<{ session: string; user: string; endsAt: string }>(
        `SELECT session.id AS session, session.userId AS user, access.endsAt FROM access JOIN session ON session.id = access.sessionId WHERE token = ?`,
        hashToken(token),
      ),
    );
    const person = found && found.endsAt > at.toISOString() ? personOf(store, found.user) : undefined;
    return person && { token, session: found!.session, person };
  }

  /** Returns the user of a view token, for image URLs, which cannot contain access tokens. */
  viewer(store: Store, view: string): Person | undefined {
    const [found] = store.find(session, "view = ? AND endsAt > ? AND ended IS NULL", hashToken(view), this.#now());
    return found && personOf(store, found.userId);
  }

  /** Checks whether a view token belongs to a session. */
  isViewOf(store: Store, id: string, view: string): boolean {
    return store.get(session, id)?.view === hashToken(view);
  }

  end(store: Store, user: string, ended: EndReason, exceptSession = ""): void {
    for (const { id } of store.find(session, "userId = ? AND id <> ?", user, exceptSession)) {
      store.run("DELETE FROM access WHERE sessionId = ?", id);
      store.update(session, id, { ended });
    }
  }

  /** Saves all sessions, and returns a function that restores those of existing users. */
  backUp(store: Store): () => void {
    const [sessions, tokens] = [store.find(session, "true"), store.find(access, "true")];
    return () => {
      const hasUser = ({ userId }: { userId: string }) => store.first("SELECT 1 FROM user WHERE id = ?", userId) !== undefined;
      for (const saved of sessions) if (!store.get(session, saved.id) && hasUser(saved)) store.insert(session, saved);
      for (const saved of tokens) if (!store.get(access, saved.id) && store.get(session, saved.sessionId)) store.insert(access, saved);
    };
  }

  /** Deletes expired tokens. */
  deleteExpired(store: Store): void {
    store.run("DELETE FROM access WHERE endsAt <= ?", this.#now());
    for (const found of store.find(session, "endsAt <= ?", this.#now())) store.remove(session, found.id);
  }

  #issueAccessToken(store: Store, sessionId: string): string {
    const token = generateToken();
    const { userId } = store.get(session, sessionId)!;
    const [previous] = store.find(lastAccess, "userId = ?", userId);
    if (previous) store.update(lastAccess, previous.id, { at: this.#now() });
    else store.insert(lastAccess, { userId, at: this.#now() });
    store.insert(access, { sessionId, token: hashToken(token), endsAt: this.#clock.in(this.#accessLifetime) });
    return token;
  }

  #now(): string {
    return this.#clock.now().toISOString();
  }
}

/** Checks whether a session has not ended, and its user is still active. */
export const isSessionValid = (store: Store, id: string): boolean =>
  store.first(
    `SELECT 1 FROM session JOIN user ON user.id = session.userId
      WHERE session.id = ? AND session.ended IS NULL AND session.endsAt > ? AND user.status = 'active'`,
    id,
    store.now().toISOString(),
  ) !== undefined;

export const hasSignedIn = (store: Store, userId: string): boolean => store.find(lastAccess, "userId = ?", userId).length > 0;

/** Returns an active user with their current permissions. */
export const personOf = (store: Store, user: string): Person | undefined =>
  store.remember(`person ${user}`, () => findPeople(store, JSON.stringify([user]))[0]);

/** Cached, because thousands of people share a few roles. */
const keysOf = (store: Store, role: string | null) =>
  store.remember(`keys of ${role}`, () => {
    const found = store.first<{ permissions: string | null }>("SELECT permissions FROM role WHERE id = ?", role);
    return found?.permissions ? (JSON.parse(found.permissions) as string[]) : [];
  });

/** Returns the users from a JSON list of ids who have one of the statuses. */
export function findPeople(store: Store, ids: string, statuses: readonly UserStatus[] = ["active"]): Person[] {
  const found = store.all<{ id: string; roleId: string | null }>(
    "SELECT id, roleId FROM user WHERE status IN (SELECT value FROM json_each(?)) AND id IN (SELECT value FROM json_each(?))",
    JSON.stringify(statuses),
    ids,
  );
  const keys = new Map([...new Set(found.map(({ roleId }) => roleId))].map((role) => [role, keysOf(store, role)]));
  return found.map(({ id, roleId }) => new Person(id, keys.get(roleId)!));
}
