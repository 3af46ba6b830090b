import type { Id } from "#common/api.ts";
import { accessSubjects, accessTypes, knowledgeAccessArticle, type AccessSubject, type AccessType } from "#common/records/knowledge.ts";
import type { Call } from "../../engine/call.ts";
import type { Kind } from "../../engine/data/kind.ts";
import { load } from "../../engine/data/load.ts";
import { Reply } from "../../engine/data/reply.ts";
import type { Store } from "../../engine/data/store.ts";
import { quoted } from "../../engine/data/table.ts";
import { listFor } from "../../engine/records.ts";
import { invalid } from "../../engine/refusal.ts";
import { each } from "../../engine/resource.ts";
import { userKind } from "../users/public.ts";
import { sightOf } from "./sight.ts";

type Closed = { knowledgeId: Id; userId: Id };

/** What was closed to a team stays closed to its people when the team is deleted, unless another grant decides. */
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
  read: (person, { knowledgeId }, store) => sightOf({ person, store }).rights.get(knowledgeId!) === "full",
  brings: ["user", "department", "position", "group"],
  beforeDeletionOf: { department: closeToPeople, position: closeToPeople, group: closeToPeople },
  sorts: each(["createdAt"]),
};

/** The grants of one article, for those who may change them. */
export function answerGrants(call: Call) {
  const article = call.query.text("knowledgeId") ?? "";
  const isOpen = sightOf(call).rights.get(article) === "full";
  const { records, total } = listFor(call, grantKind, { conditions: [{ sql: "knowledgeId = ?", values: [isOpen ? article : ""] }] });
  const reply = new Reply(call);
  const people = records.flatMap(({ userId }) => userId ?? []);
  reply.add(userKind, load(call, userKind, people), ["position"]);
  reply.add(grantKind, records);
  return reply.envelope(
    records.map(({ id }) => id),
    { total },
  );
}

type Wanted = { entityType: AccessSubject; accessType: AccessType };
type Sent = { entityType?: AccessSubject; entities?: ({ id?: unknown; accessType?: AccessType } | null)[] };

function read(sent: unknown): Map<Id, Wanted> {
  if (!Array.isArray(sent)) throw invalid({ access: "list" });
  const wanted = new Map<Id, Wanted>();
  for (const group of sent as (Sent | null)[]) {
    const { entityType, entities } = group ?? {};
    if (!entityType || !Object.hasOwn(accessSubjects, entityType)) throw invalid({ access: "choice" });
    if (!Array.isArray(entities)) throw invalid({ access: "list" });
    for (const entity of entities) {
      const { id, accessType } = entity ?? {};
      if (typeof id !== "string" || !accessTypes.includes(accessType!)) throw invalid({ access: "choice" });
      wanted.set(id, { entityType, accessType: accessType! });
    }
  }
  return wanted;
}

/** What comes is the whole set. */
export function writeGrants(store: Store, knowledgeId: Id, sent: unknown): void {
  const wanted = read(sent);
  for (const grant of store.find(knowledgeAccessArticle, "knowledgeId = ?", knowledgeId)) {
    const subject = grant[accessSubjects[grant.entityType]]!;
    const accessType = wanted.get(subject)?.accessType;
    if (!accessType) store.remove(knowledgeAccessArticle, grant.id);
    else if (accessType !== grant.accessType) store.update(knowledgeAccessArticle, grant.id, { accessType });
    wanted.delete(subject);
  }
  for (const [subject, { entityType, accessType }] of wanted) {
    // whoever was deleted meanwhile needs no grant any more
    const isGone = store.kinds.get(entityType) && !store.first(`SELECT 1 FROM ${quoted(entityType)} WHERE id = ?`, subject);
    if (!isGone) store.insert(knowledgeAccessArticle, { knowledgeId, entityType, accessType, [accessSubjects[entityType]]: subject });
  }
}
