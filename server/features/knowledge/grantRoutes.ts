/*
 * Changes single access grants by turning each write into a list change on the article that owns
 * the grant. Adding, changing and removing all build such a list and hand it to the changeArticle
 * function passed in, so no route here writes a grant row itself. The list names a grant by its
 * subject while the URL names it by row id, so change and remove look up the row first.
 */
import type { Id } from "#common/api.ts";
import { accessSubjects, knowledgeAccessArticle } from "#common/records/knowledge.ts";
import { textOf } from "#common/values.ts";
import { userRoute, type Call, type Route } from "../../engine/call.ts";
import { changeResponse, getVisible, recordResponse } from "../../engine/records.ts";
import { invalidFields } from "../../engine/httpError.ts";
import type { Row } from "../../engine/data/table.ts";
import { grantKind, grantsResponse, isSubject, subjectOf } from "./grants.ts";

const path = "/knowledge/access";

/** Returns the routes for the access rights of articles. Single ones are changed like the article's whole list, by the same rules. */
export function grantRoutes(changeArticle: (call: Call) => unknown): Route[] {
  const changeAccess = (call: Call, article: Id, access: Row) => changeArticle({ ...call, params: { id: article }, body: { access } });
  const requestedGrant = (call: Call) => getVisible(call, grantKind, call.params.id!);

  function add(call: Call) {
    const { knowledge, entityType, accessType } = call.body;
    // Must come first, because entityType picks the body field below and then the column name that
    // goes into the SQL text.
    if (!isSubject(entityType)) throw invalidFields({ entityType: "choice" });
    const [article, id] = [textOf(knowledge), textOf(call.body[entityType])];
    changeAccess(call, article, { add: [{ id, entityType, accessType }] });
    const [grant] = call.store.find(knowledgeAccessArticle, `knowledgeId = ? AND ${accessSubjects[entityType]} = ?`, article, id);
    // writeGrants skips a subject that has no row, so a grant missing here means that the id sent
    // matches nothing.
    if (!grant) throw invalidFields({ [entityType]: "unknown" });
    return changeResponse(call, grantKind, grant.id);
  }
  function change(call: Call) {
    const grant = requestedGrant(call);
    const { id, entityType, knowledgeId } = grant;
    changeAccess(call, knowledgeId!, { change: [{ id: subjectOf(grant), entityType, accessType: call.body.accessType }] });
    return changeResponse(call, grantKind, id);
  }
  function remove(call: Call) {
    const grant = requestedGrant(call);
    // Built before the change, as the row cannot be read once it is removed.
    const response = recordResponse(call, grantKind, grant.id);
    changeAccess(call, grant.knowledgeId!, { remove: [subjectOf(grant)] });
    return response;
  }
  return [
    userRoute("GET", path, grantsResponse),
    userRoute("GET", `${path}/:id`, (call) => recordResponse(call, grantKind, call.params.id!)),
    userRoute("POST", path, add),
    userRoute("PATCH", `${path}/:id`, change),
    userRoute("DELETE", `${path}/:id`, remove),
  ];
}
