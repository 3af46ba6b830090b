import type { Id } from "#common/api.ts";
import { token } from "#common/records/token.ts";
import type { Cause, OpenCall } from "../../engine/call.ts";
import { hour } from "../../engine/clock.ts";
import type { Store } from "../../engine/data/store.ts";
import { storePassword } from "../../engine/passwords.ts";
import { deleteToken, issueToken } from "../../engine/tokens.ts";

/** Creates a link for setting a new password. It can be used once, within an hour. */
export const createRestoreLink = ({ service, tenant }: Cause, userId: Id): string =>
  `${service.webUrl(tenant)}/auth/reset?restore=${issueToken(tenant.store, "restore", service.clock.in(hour), { userId })}`;

const linksOf = (store: Store, userId: Id) => store.find(token, "type = 'restore' AND payload ->> 'userId' = ?", userId);

/** Invalidates all earlier links for setting a new password. */
export function dropRestoreLinks(store: Store, userId: Id): void {
  for (const link of linksOf(store, userId)) deleteToken(store, link);
}

/** Counts a person's valid links for setting a new password, and deletes expired ones. */
export function countRestoreLinks(store: Store, userId: Id): number {
  const now = store.now().toISOString();
  const links = linksOf(store, userId);
  const expired = links.filter(({ expiry }) => expiry! <= now);
  for (const link of expired) deleteToken(store, link);
  return links.length - expired.length;
}

/** Sets a new password, signs the person out everywhere else, and invalidates older links. */
export function replacePassword({ service, tenant, store, session }: OpenCall & { session?: string }, userId: Id, hash: string): void {
  storePassword(store, userId, hash);
  dropRestoreLinks(store, userId);
  service.endSessions(tenant, userId, "password", session);
}
