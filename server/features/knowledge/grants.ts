import type { Id } from "#common/api.ts";
import { accessSubjects, accessTypes, knowledgeAccessArticle, type AccessSubject, type AccessType } from "#common/records/knowledge.ts";
import type { Call } from "../../engine/call.ts";
import type { Kind } from "../../engine/data/kind.ts";
import { load } from "../../engine/data/load.ts";
import { ResponseBuilder } from "../../engine/data/reply.ts";
import type { Store } from "../../engine/data/store.ts";
import { quoted, type Stored } from "../../engine/data/table.ts";
import { listFor } from "../../engine/records.ts";
import { invalid } from "../../engine/refusal.ts";
import { listAfter, rowOf } from "../../engine/rows.ts";
import { each } from "../../engine/resource.ts";
import { userKind } from "../users/public.ts";
import { visibleTreeOf } from "./sight.ts";

type Closed = { knowledgeId: Id; userId: Id };

/** Converts a team's "close" grants to its members when the team is deleted, unless they have other grants. */
function closeToPeople(store: Store, team: Id): void {
  const closed = store.all<Closed>(
    `SELECT closing.knowledgeId, user.id AS userId FROM knowledgeAccessArticle AS closing JOIN user
       ON user.departmentId = closing.departmentId OR user.positionId = closing.positionId
         OR user.id IN (SELECT userId FROM groupsMembers WHERE groupId = closing.groupId)
     WHERE closing.accessType = 'close' AND ? IN (closing.departmentId, closing.positionId, closing.groupId)
       AND NOT EXISTS (SELECT 1 FROM knowledgeAccessArticle AS other WHERE other.knowledgeId = closing.knowledgeId AND other.id <> closing.id
         AND (other.userId = user.id OR other.departmentId = user.departmentId OR other.positionId = user.positionId
           OR other.groupId IN (SELECT groupId FROM groupsMembers WHERE userId = user.id)))`,
    team,
  );
  for (const grant of closed) store.insert(knowledgeAccessArticle, { ...grant, entityType: "user", accessType: "close" });
}

export const grantKind: Kind<typeof knowledgeAccessArticle> = {
  record: knowledgeAccessArticle,
  read: (person, { knowledgeId }, store) => visibleTreeOf({ person, store }).permissions.get(knowledgeId!) === "full",
  brings: ["user", "department", "position", "group"],
  beforeDeletionOf: { department: closeToPeople, position: closeToPeople, group: closeToPeople },
  sorts: each(["createdAt"]),
};

/** Returns the grants of an article, for users who can change them. */
export function answerGrants(call: Call) {
  const article = call.query.text("knowledgeId") ?? "";
  const isOpen = visibleTreeOf(call).permissions.get(article) === "full";
  const { records, total } = listFor(call, grantKind, { conditions: [{ sql: "knowledgeId = ?", values: [isOpen ? article : ""] }] });
  const reply = new ResponseBuilder(call);
  const people = records.flatMap(({ userId }) => userId ?? []);
  reply.add(userKind, load(call, userKind, people), ["position"]);
  reply.add(grantKind, records);
  return reply.envelope(
    records.map(({ id }) => id),
    { total },
  );
}

type Wanted = { entityType: AccessSubject; id: Id; accessType: AccessType };
type Group = { entityType?: AccessSubject; entities?: unknown };

const isSubject = (type: unknown): type is AccessSubject => typeof type === "string" && Object.hasOwn(accessSubjects, type);

/** Flattens grants that are grouped by subject type. */
const ungrouped = (sent: unknown): unknown =>
  Array.isArray(sent)
    ? sent.flatMap((group: Group | null) => {
        if (!isSubject(group?.entityType)) throw invalid({ access: "choice" });
        if (!Array.isArray(group.entities)) throw invalid({ access: "list" });
        return group.entities.map((entity: unknown) => ({ ...rowOf(entity), entityType: group.entityType }));
      })
    : sent;

function read(sent: unknown, held: () => Wanted[]): Map<Id, Wanted> {
  const wanted = listAfter(ungrouped(sent), held);
  if (!Array.isArray(wanted)) throw invalid({ access: "list" });
  const isGrant = (row: Partial<Wanted> | null): row is Wanted =>
    typeof row?.id === "string" && isSubject(row.entityType) && accessTypes.includes(row.accessType!);
  if (!wanted.every(isGrant)) throw invalid({ access: "choice" });
  return new Map(wanted.map((grant) => [grant.id, grant]));
}

/** Updates the grants of an article: a complete list, or partial changes. */
export function writeGrants(store: Store, knowledgeId: Id, sent: unknown): void {
  const present = store.find(knowledgeAccessArticle, "knowledgeId = ?", knowledgeId);
  const subjectOf = (grant: Stored<typeof knowledgeAccessArticle>) => grant[accessSubjects[grant.entityType]]!;
  const wanted = read(sent, () =>
    present.map((grant) => ({ entityType: grant.entityType, id: subjectOf(grant), accessType: grant.accessType })),
  );
  for (const grant of present) {
    const subject = subjectOf(grant);
    const accessType = wanted.get(subject)?.accessType;
    if (!accessType) store.remove(knowledgeAccessArticle, grant.id);
    else if (accessType !== grant.accessType) store.update(knowledgeAccessArticle, grant.id, { accessType });
    wanted.delete(subject);
  }
  for (const [subject, { entityType, accessType }] of wanted) {
    // Deleted subjects are ignored.
    const isGone = store.kinds.get(entityType) && !store.first(`SELECT 1 FROM ${quoted(entityType)} WHERE id = ?`, subject);
    if (!isGone) store.insert(knowledgeAccessArticle, { knowledgeId, entityType, accessType, [accessSubjects[entityType]]: subject });
  }
}
