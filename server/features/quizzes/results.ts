/*
 * Serves the results of tests: a list, a single result, its review and its deletion. Two SQL
 * conditions decide which rows a person gets, listedResults for the list and the wider
 * visibleResults for opening by URL, while canReadResult, canGrade and canDelete judge the single
 * record. The list and the single result are gathered in a ResponseBuilder, to which related users
 * and their positions are added. Reviewing is left to review.ts, and a deletion also tells clients
 * that the test has changed.
 */
import { candidate } from "#common/records/candidate.ts";
import { quiz } from "#common/records/quiz.ts";
import { user } from "#common/records/user.ts";
import { quizAnswer, quizAnswerOption, quizResult } from "#common/records/quizResult.ts";
import type { Id } from "#common/api.ts";
import { userRoute } from "../../engine/call.ts";
import type { Context } from "../../engine/context.ts";
import { canReadRecord, pick, type Kind } from "../../engine/data/kind.ts";
import { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import { oneOf, type Filter } from "../../engine/filters.ts";
import { listResponse, getVisible, listFor } from "../../engine/records.ts";
import { forbidden } from "../../engine/httpError.ts";
import { resource, type Resource } from "../../engine/resource.ts";
import { searchNames } from "../../engine/searchNames.ts";
import { remove } from "../../engine/writing.ts";
import { addPositions } from "../users/public.ts";
import { broadcastTest } from "./notifications.ts";
import { review } from "./review.ts";
import { listedResults, isResponsibleSql, canDelete, canGrade, canReadResult, visibleResults } from "./permissions.ts";

/** Adds the people responsible for the test of each result. */
function collectResponsible(response: ResponseBuilder, { store }: Context, ids: Id[]): Map<Id, Id[]> {
  // One row comes back per pair of result and responsible person. A result without a quizId
  // matches nothing in the join and yields no row. The ids travel as one JSON parameter, so the
  // SQL text stays the same for any number of them.
  const pairs = store.all<{ result: Id; userId: Id }>(
    `SELECT quizResult.id AS result, quizResponsible.userId AS userId FROM quizResult JOIN quizResponsible ON quizResponsible.quizId = quizResult.quizId
      WHERE quizResult.id IN (SELECT value FROM json_each(?)) ORDER BY quizResponsible.ordering`,
    JSON.stringify(ids),
  );
  const people = store.find(user, "id IN (SELECT value FROM json_each(?))", JSON.stringify(pairs.map(({ userId }) => userId)));
  response.add(store.kinds.get("user")!, people);
  // Each requested id starts with an empty list, so a result without responsible people still gets
  // an entry, and the push below always finds its list. For ids 7 and 8 with the pairs (7, 3) and
  // (7, 5), the map holds 7: [3, 5] and 8: []. The order within a list follows
  // quizResponsible.ordering.
  const byResult = new Map<Id, Id[]>(ids.map((id) => [id, []]));
  for (const { result, userId } of pairs) byResult.get(result)!.push(userId);
  return byResult;
}

const ofRespondent: Filter = {
  of: ["userId", "candidateId"],
  // Only the first value counts. It becomes part of a column name, which SQL cannot bind as a
  // parameter, so it must be one of the two known words: "user" gives "userId IS NOT NULL".
  // Anything else adds no condition.
  where([kind]) {
    if (kind !== "user" && kind !== "candidate") return undefined;
    return { sql: `${kind}Id IS NOT NULL`, values: [] };
  },
};
const ofOwnTests: Filter = {
  of: [],
  // The person's id fills the placeholder in isResponsibleSql. "false" does not invert the filter;
  // like other values, it adds no condition.
  where: ([value], { person }) => (value === "true" ? { sql: isResponsibleSql, values: [person.id] } : undefined),
};

const path = "/quizzes/results";

const answerKind: Kind<typeof quizAnswer> = { record: quizAnswer, included: ["question", "reviewer"] };

/** Creates the route for the list. It always includes the responsible people, who can open the results without further permissions. */
function listRoute(kind: Resource<typeof quizResult>) {
  const listKind = { ...kind, included: ["responsible"] };
  return userRoute("GET", path, (call) => {
    const response = new ResponseBuilder(call);
    const found = listFor(call, listKind, searchNames(call, { quizId: quiz, userId: user, candidateId: candidate }));
    const envelope = listResponse(call, listKind, found, response);
    addPositions(call, response);
    return envelope;
  });
}

export const results = resource({
  path,
  record: quizResult,
  permissions: { read: canReadResult, write: canGrade },
  visible: visibleResults,
  // properties of results that the user can list, but not open
  toPublic: (row) => pick(row, ["id", "quizId", "userId", "candidateId", "status", "createdAt", "updatedAt"]),
  namedLinks: ["candidate"],
  event: "quizzes:results.update",
  orderBy: ["created_at", "status"],
  sorts: { quiz: ["quiz.name"] },
  filters: {
    quizIds: oneOf("quizId"),
    candidateIds: oneOf("candidateId"),
    userIds: oneOf("userId"),
    status: oneOf("status"),
    respondent: ofRespondent,
    responsible: ofOwnTests,
  },
  restrict: listedResults,
  // named here, so that answers are included only on request
  requestNames: { answers: "answers" },
  properties: {
    // answers include the correct options, so nobody can read them during their own attempt
    answers: { read: ({ id }, { status, userId }) => status !== "started" || userId !== id },
  },
  computedRelations: { responsible: collectResponsible },
  // the pages of people show their results, also to users who cannot open them
  whenIncluded: { visible: undefined, included: ["quiz"] },
  rows: [answerKind, { record: quizAnswerOption }],
  routes: (kind) => [
    listRoute(kind),
    userRoute("GET", `${path}/:id`, (call) => {
      // Both checks are needed: visibleResults also admits the person's own results and holders of
      // only a list or delete permission, whom canReadResult may still refuse.
      const record = getVisible(call, kind, call.params.id!);
      if (!canReadRecord(kind, record, call.person, call.store)) throw forbidden();
      const response = new ResponseBuilder(call);
      response.add(kind, [record], call.query.names("relations"));
      addPositions(call, response);
      return response.envelope(record.id);
    }),
    userRoute("PATCH", `${path}/:id`, (call) => review(call, kind)),
    userRoute("DELETE", `${path}/:id`, (call) => {
      // The quizId is read first, because the row is gone after the removal. Replacing the write
      // rule with canDelete means that being responsible for the test, which is enough to grade,
      // is not enough to delete.
      const test = call.store.get(quizResult, call.params.id!)?.quizId;
      const response = remove(call, { ...kind, write: canDelete });
      if (test) broadcastTest(call, test);
      return response;
    }),
  ],
});
