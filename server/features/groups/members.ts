import type { Id } from "#common/api.ts";
import { type group, groupMemberRoles, groupsMembers, type GroupMemberRole } from "#common/records/group.ts";
import type { Call } from "../../engine/call.ts";
import type { Change } from "../../engine/data/change.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row, Stored } from "../../engine/data/table.ts";
import { invalidFields } from "../../engine/httpError.ts";
import { applyListChange } from "../../engine/rows.ts";
import { broadcastUsers } from "../users/public.ts";
import { canAddPeople } from "./permissions.ts";

type Pair = { userId: Id; type: GroupMemberRole };

/** Returns the current members of a group. */
const pairsOf = (store: Store, groupId: Id): Pair[] =>
  store.all<Pair>("SELECT userId, type FROM groupsMembers WHERE groupId = ? ORDER BY _row", groupId);

function readPairs(store: Store, sentMembers: unknown, id?: Id): Pair[] {
  const sent = applyListChange(sentMembers, () => (id ? pairsOf(store, id) : []), "userId");
  const isPair = (row: Partial<Pair> | null): row is Pair => typeof row?.userId === "string" && groupMemberRoles.includes(row.type!);
  if (!Array.isArray(sent) || !sent.every(isPair)) throw invalidFields({ members: "list" });
  return sent;
}

/**
 * Returns the rows of a group after a change: a complete list, or added and removed members, as pairs of employee and role. Adding and
 * removing require separate permissions, and changing a role both. Each employee occurs once.
 */
export function membersAfter(call: Call, sent: unknown, existing?: Stored<typeof group>): Row[] {
  const { person, store } = call;
  const requested = new Map(readPairs(store, sent, existing?.id).map(({ userId, type }) => [userId, type]));
  const current = existing ? store.find(groupsMembers, "groupId = ? ORDER BY _row", existing.id) : [];
  const [canAdd, canRemove] = [canAddPeople(person, existing ?? {}, store), person.can("groups.module.write")];
  const remaining = current
    .filter(({ userId }) => requested.has(userId) || !canRemove)
    .map(({ id, userId, type }) => {
      const newType = canAdd && canRemove ? requested.get(userId) : undefined;
      // Unchanged members do not need to be stored again.
      return newType && newType !== type ? { id, type: newType } : { id };
    });
  const currentIds = new Set(current.map(({ userId }) => userId));
  const added = [...requested].filter(([userId]) => !currentIds.has(userId)).map(([userId, type]) => ({ userId, type }));
  return canAdd ? [...remaining, ...added] : remaining;
}

/** Broadcasts changes to the profiles of added and removed members, after the commit. */
export function broadcastMembers(call: Call, { rows }: Change<typeof group>, id?: Id): void {
  if (!rows.members) return;
  const before = new Map(id ? call.store.find(groupsMembers, "groupId = ?", id).map((row) => [row.id, row.userId]) : []);
  const changedUsers: Id[] = [];
  for (const { id: row, change } of rows.members) {
    const userId = row ? before.get(row) : change.values.userId;
    if (change.values.type) changedUsers.push(userId!);
    if (row) before.delete(row);
  }
  changedUsers.push(...before.values());
  call.store.afterCommit(() => broadcastUsers(call, changedUsers));
}
