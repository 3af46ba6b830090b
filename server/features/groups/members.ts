import { applyListChange } from "#common/listChange.ts";
import type { Id } from "#common/api.ts";
import { type group, groupMemberRoles, groupsMembers, type GroupMemberRole } from "#common/records/group.ts";
import type { Call } from "../../engine/call.ts";
import type { Change } from "../../engine/data/change.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row, Stored } from "../../engine/data/table.ts";
import { invalidFields } from "../../engine/httpError.ts";
import { broadcastUsers } from "../users/public.ts";
import { canAddPeople } from "./permissions.ts";

type Member = { userId: Id; type: GroupMemberRole };

/** Returns the current members of a group. */
const membersOf = (store: Store, groupId: Id): Member[] =>
  store.all<Member>("SELECT userId, type FROM groupsMembers WHERE groupId = ? ORDER BY _row", groupId);

function readMembers(store: Store, sentMembers: unknown, id?: Id): Member[] {
  const sent = applyListChange(sentMembers, () => (id ? membersOf(store, id) : []), "userId");
  const isMember = (row: Partial<Member> | null): row is Member => typeof row?.userId === "string" && groupMemberRoles.includes(row.type!);
  if (!Array.isArray(sent) || !sent.every(isMember)) throw invalidFields({ members: "list" });
  return sent;
}

/**
 * Returns the rows of a group's members after a change. The request contains all members, or added and removed ones. Adding and removing
 * require separate permissions, and changing a role both. Each employee occurs once.
 */
export function membersAfter(call: Call, sent: unknown, existing?: Stored<typeof group>): Row[] {
  const { person, store } = call;
  const requested = new Map(readMembers(store, sent, existing?.id).map(({ userId, type }) => [userId, type]));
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

/** Broadcasts, after the commit, changes of the employees who were added, removed or got another role. Their profiles show their groups. */
export function broadcastMembers(call: Call, { rows }: Change<typeof group>, id?: Id): void {
  if (!rows.members) return;
  const usersByRow = new Map(id ? call.store.find(groupsMembers, "groupId = ?", id).map((row) => [row.id, row.userId]) : []);
  const changedUsers: Id[] = [];
  for (const { id: rowId, change } of rows.members) {
    const userId = rowId ? usersByRow.get(rowId) : change.values.userId;
    const hasNewRole = change.values.type !== undefined;
    if (hasNewRole) changedUsers.push(userId!);
    if (rowId) usersByRow.delete(rowId);
  }
  const removedUsers = usersByRow.values();
  changedUsers.push(...removedUsers);
  call.store.afterCommit(() => broadcastUsers(call, changedUsers));
}
