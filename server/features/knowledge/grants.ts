/*
 * Lists the grants of an article, checks those sent in a request and brings the stored rows in
 * line with them. A write runs from writeGrants through readGrants and flattenGrants, which reduce
 * the accepted forms to one map from subject id to grant; that map is then compared with the
 * stored rows. Bad input throws before the first row is touched. The deletion hooks of grantKind
 * work apart from this path and add rows when a team goes away.
 */
import { applyListChange } from "#common/listChange.ts";
import type { Id } from "#common/api.ts";
import { accessSubjects, accessTypes, knowledgeAccessArticle, type AccessSubject, type AccessType } from "#common/records/knowledge.ts";
import type { Call } from "../../engine/call.ts";
import type { Kind } from "../../engine/data/kind.ts";
import { load } from "../../engine/data/load.ts";
import { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import type { Store } from "../../engine/data/store.ts";
import { quoted, type Stored } from "../../engine/data/table.ts";
import { listFor } from "../../engine/records.ts";
import { invalidFields } from "../../engine/httpError.ts";
import { rowOf } from "../../engine/rows.ts";
import { sortsBy } from "../../engine/resource.ts";
import { userKind } from "../users/public.ts";
import { visibleTreeOf } from "./articleTree.ts";

type ClosedGrant = { knowledgeId: Id; userId: Id };

/**
 * Keeps articles closed for the members of a department, position or group that is deleted: they get its "close" grants, unless they have
 * other grants for the article.
 */
function closeForMembers(store: Store, team: Id): void {
  // Has to run while the team still exists, since the query needs its grants and members. A user
  // whose department has "close" and whose group has "view" for the same article gets no row,
  // because the second grant already counts for them; a user without another grant gets one.
  const closed = store.all<ClosedGrant>(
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
  // Takes full rights on the article, so people who can merely read or edit it do not learn who
  // else has access.
  read: (person, { knowledgeId }, store) => visibleTreeOf({ person, store }).permissions.get(knowledgeId!) === "full",
  included: ["knowledge", "user", "department", "position", "group"],
  beforeDeletionOf: { department: closeForMembers, position: closeForMembers, group: closeForMembers },
  sorts: sortsBy(["createdAt"]),
};

/** Returns the grants of an article, for users who can change them. */
export function grantsResponse(call: Call) {
  const article = call.query.text("knowledgeId") ?? "";
  const canChange = visibleTreeOf(call).permissions.get(article) === "full";
  const { records, total } = listFor(call, grantKind, { conditions: [{ sql: "knowledgeId = ?", values: [canChange ? article : ""] }] });
  const response = new ResponseBuilder(call);
  const people = records.flatMap(({ userId }) => userId ?? []);
  response.add(userKind, load(call, userKind, people), ["position"]);
  response.add(grantKind, records);
  return response.envelope(
    records.map(({ id }) => id),
    { total },
  );
}

/**
 * Here `id` is the id of the subject, not that of the grant's row.
 */
type Grant = { entityType: AccessSubject; id: Id; accessType: AccessType };
type GrantsOfType = { entityType?: AccessSubject; entities?: unknown };

/**
 * hasOwn keeps out inherited names such as "toString". This matters because the type later serves
 * as a table name and to look up a column.
 */
export const isSubject = (type: unknown): type is AccessSubject => typeof type === "string" && Object.hasOwn(accessSubjects, type);

/** Flattens grants that are grouped by subject type. */
const flattenGrants = (sent: unknown): unknown =>
  Array.isArray(sent)
    ? sent.flatMap((grants: GrantsOfType | null) => {
        if (!isSubject(grants?.entityType)) throw invalidFields({ access: "choice" });
        if (!Array.isArray(grants.entities)) throw invalidFields({ access: "list" });
        // In a group of type "user", { id: "a", accessType: "view" } becomes { id: "a",
        // accessType: "view", entityType: "user" }. The type is set last, so the group's type wins
        // over one inside the entity.
        return grants.entities.map((entity: unknown) => ({ ...rowOf(entity), entityType: grants.entityType }));
      })
    : sent;

function readGrants(sent: unknown, getCurrent: () => Grant[]): Map<Id, Grant> {
  const grants = applyListChange(flattenGrants(sent), getCurrent);
  if (!Array.isArray(grants)) throw invalidFields({ access: "list" });
  const isGrant = (row: Partial<Grant> | null): row is Grant =>
    typeof row?.id === "string" && isSubject(row.entityType) && accessTypes.includes(row.accessType!);
  if (!grants.every(isGrant)) throw invalidFields({ access: "choice" });
  // If a subject is sent twice, the later entry wins: "a" with view and then with edit ends as
  // edit.
  return new Map(grants.map((grant) => [grant.id, grant]));
}

/** Returns the id of the person, department, position or group with the grant. */
export const subjectOf = (grant: Stored<typeof knowledgeAccessArticle>): Id => grant[accessSubjects[grant.entityType]]!;

/** Updates the grants of an article. The request contains all of them, or only changes. */
export function writeGrants(store: Store, knowledgeId: Id, sent: unknown): void {
  const current = store.find(knowledgeAccessArticle, "knowledgeId = ?", knowledgeId);
  const grants = readGrants(sent, () =>
    current.map((grant) => ({ entityType: grant.entityType, id: subjectOf(grant), accessType: grant.accessType })),
  );
  // With a: view and b: edit stored, and a: full and c: view sent, a is updated, b is removed and
  // only c is left for the loop below.
  for (const grant of current) {
    const subject = subjectOf(grant);
    const accessType = grants.get(subject)?.accessType;
    if (!accessType) store.remove(knowledgeAccessArticle, grant.id);
    else if (accessType !== grant.accessType) store.update(knowledgeAccessArticle, grant.id, { accessType });
    // Without this the subject would be inserted again below. It also means that a second stored
    // row for the same subject is removed.
    grants.delete(subject);
  }
  for (const [subject, { entityType, accessType }] of grants) {
    // Deleted subjects are ignored.
    const isDeleted = !store.first(`SELECT 1 FROM ${quoted(entityType)} WHERE id = ?`, subject);
    if (!isDeleted) store.insert(knowledgeAccessArticle, { knowledgeId, entityType, accessType, [accessSubjects[entityType]]: subject });
  }
}
