import type { Id } from "#common/api.ts";
import { token } from "#common/records/token.ts";
import type { Cause, OpenCall } from "../../engine/call.ts";
import { hour } from "../../engine/clock.ts";
import type { Store } from "../../engine/data/store.ts";
import { storePassword } from "../../engine/passwords.ts";
import { dropToken, issueToken } from "../../engine/tokens.ts";

/** Where somebody sets a new password, once and within an hour. */
export const restoreLink = ({ service, tenant }: Cause, userId: Id): string =>
  `${service.webAddress(tenant)}/auth/reset?restore=${issueToken(tenant.store, "restore", service.clock.in(hour), { userId })}`;

/** No link that was sent so far sets a new password any more. */
export function dropRestoreLinks(store: Store, userId: Id): void {
  for (const link of store.find(token, "type = 'restore' AND payload ->> 'userId' = ?", userId)) dropToken(store, link);
}

/** Whoever gets a new password signs in anew, except where it was set, and no older link can set another one. */
export function replacePassword({ service, tenant, store, session }: OpenCall & { session?: string }, userId: Id, hash: string): void {
  storePassword(store, userId, hash);
  dropRestoreLinks(store, userId);
  service.endSessions(tenant, userId, "password", session);
}
