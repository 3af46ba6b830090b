import type { Id } from "#common/api.ts";
import { type group, groupMemberRoles, groupsMembers, type GroupMemberRole } from "#common/records/group.ts";
import type { Call } from "../../engine/call.ts";
import type { Change } from "../../engine/data/change.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row, Stored } from "../../engine/data/table.ts";
import { invalid } from "../../engine/refusal.ts";
import { listAfter } from "../../engine/rows.ts";
import { announceUsers } from "../users/public.ts";
import { canAddPeople } from "./permissions.ts";

type Pair = { userId: Id; type: GroupMemberRole };

/** Returns the current members of a group. */
const pairsOf = (store: Store, groupId: Id): Pair[] =>
  store.all<Pair>("SELECT userId, type FROM groupsMembers WHERE groupId = ? ORDER BY _row", groupId);

function readPairs(store: Store, asked: unknown, id?: Id): Pair[] {
  const sent = listAfter(asked, () => (id ? pairsOf(store, id) : []), "userId");
  const isPair = (row: Partial<Pair> | null): row is Pair => typeof row?.userId === "string" && groupMemberRoles.includes(row.type!);
  if (!Array.isArray(sent) || !sent.every(isPair)) throw invalid({ members: "list" });
  return sent;
}

/**
 * Returns the rows of a group after a change: a complete list, or added and removed members, as pairs of employee and role. Adding and
 * removing require separate permissions, and changing a role both. Each employee occurs once.
 */
export function rowsAfter(call: Call, sent: unknown, known?: Stored<typeof group>): Row[] {
  const { person, store } = call;
  const asked = new Map(readPairs(store, sent, known?.id).map(({ userId, type }) => [userId, type]));
  const present = known ? store.find(groupsMembers, "groupId = ? ORDER BY _row", known.id) : [];
  const [adds, removes] = [canAddPeople(person, known ?? {}, store), person.can("groups.module.write")];
  const kept = present
    .filter(({ userId }) => asked.has(userId) || !removes)
    .map(({ id, userId, type }) => {
      const wanted = adds && removes ? asked.get(userId) : undefined;
      // Unchanged members do not need to be stored again.
      return wanted && wanted !== type ? { id, type: wanted } : { id };
    });
  const there = new Set(present.map(({ userId }) => userId));
  const added = [...asked].filter(([userId]) => !there.has(userId)).map(([userId, type]) => ({ userId, type }));
  return adds ? [...kept, ...added] : kept;
}

/** Broadcasts changes to the profiles of added and removed members, after the commit. */
export function broadcastMembers(call: Call, { rows }: Change<typeof group>, id?: Id): void {
  if (!rows.members) return;
  const before = new Map(id ? call.store.find(groupsMembers, "groupId = ?", id).map((row) => [row.id, row.userId]) : []);
  const moved: Id[] = [];
  for (const { id: row, change } of rows.members) {
    const userId = row ? before.get(row) : change.values.userId;
    if (change.values.type) moved.push(userId!);
    if (row) before.delete(row);
  }
  moved.push(...before.values());
  call.store.whenStored(() => announceUsers(call, moved));
}
