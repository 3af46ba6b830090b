import { candidate } from "#common/records/candidate.ts";
import { quiz } from "#common/records/quiz.ts";
import { user } from "#common/records/user.ts";
import { quizAnswer, quizAnswerOption, quizResult } from "#common/records/quizResult.ts";
import type { Id } from "#common/api.ts";
import { signedIn } from "../../engine/call.ts";
import type { Context } from "../../engine/context.ts";
import { isOpen, pick, type Kind } from "../../engine/data/kind.ts";
import { ResponseBuilder } from "../../engine/data/reply.ts";
import { oneOf, type Filter } from "../../engine/filters.ts";
import { answerList, existing, listFor } from "../../engine/records.ts";
import { forbidden } from "../../engine/refusal.ts";
import { resource } from "../../engine/resource.ts";
import { searchNames } from "../../engine/searchNames.ts";
import { remove } from "../../engine/writing.ts";
import { addPositions } from "../users/public.ts";
import { broadcastTest } from "./news.ts";
import { review } from "./review.ts";
import { listedResults, isResponsibleFor, canDelete, canGrade, canReadResult, visibleResults } from "./permissions.ts";

/** Adds the people responsible for the test of each result. */
function gatherResponsible(reply: ResponseBuilder, { store }: Context, ids: Id[]): Map<Id, Id[]> {
  const pairs = store.all<{ result: Id; userId: Id }>(
    `SELECT quizResult.id AS result, quizResponsible.userId AS userId FROM quizResult JOIN quizResponsible ON quizResponsible.quizId = quizResult.quizId
      WHERE quizResult.id IN (SELECT value FROM json_each(?)) ORDER BY quizResponsible.ordering`,
    JSON.stringify(ids),
  );
  const people = store.find(user, "id IN (SELECT value FROM json_each(?))", JSON.stringify(pairs.map(({ userId }) => userId)));
  reply.add(store.kinds.get("user")!, people);
  const held = new Map<Id, Id[]>(ids.map((id) => [id, []]));
  for (const { result, userId } of pairs) held.get(result)!.push(userId);
  return held;
}

const ofRespondent: Filter = {
  of: ["userId", "candidateId"],
  where([kind]) {
    if (kind !== "user" && kind !== "candidate") return undefined;
    return { sql: `${kind}Id IS NOT NULL`, values: [] };
  },
};
const ofOwnTests: Filter = {
  of: [],
  where: ([asked], { person }) => (asked === "true" ? { sql: isResponsibleFor, values: [person.id] } : undefined),
};

const path = "/quizzes/results";

const answerKind: Kind<typeof quizAnswer> = { record: quizAnswer, brings: ["question", "reviewer"] };

export const results = resource({
  path,
  record: quizResult,
  permissions: { read: canReadResult, write: canGrade },
  visible: visibleResults,
  // for results that are listed but cannot be opened by the user
  reduce: (row) => pick(row, ["id", "quizId", "userId", "candidateId", "status", "createdAt", "updatedAt"]),
  names: ["candidate"],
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
  narrow: listedResults,
  asked: { answers: "answers" },
  properties: {
    // answers reveal the correct options, and a person who is still answering may be allowed to read results
    answers: { read: ({ id }, { status, userId }) => status !== "started" || userId !== id },
  },
  gathers: { responsible: gatherResponsible },
  // the pages of people show their results, also to users who cannot open them
  inside: { visible: undefined, brings: ["quiz"] },
  rows: [answerKind, { record: quizAnswerOption }],
  routes: (kind) => [
    signedIn("GET", path, (call) => {
      const reply = new ResponseBuilder(call);
      const found = listFor(call, kind, searchNames(call, { quizId: quiz, userId: user, candidateId: candidate }));
      const answer = answerList(call, kind, found, reply);
      addPositions(call, reply);
      return answer;
    }),
    signedIn("GET", `${path}/:id`, (call) => {
      const record = existing(call, kind, call.params.id!);
      if (!isOpen(kind, record, call.person, call.store)) throw forbidden();
      const reply = new ResponseBuilder(call);
      reply.add(kind, [record], call.query.names("relations"));
      addPositions(call, reply);
      return reply.envelope(record.id);
    }),
    signedIn("PATCH", `${path}/:id`, (call) => review(call, kind)),
    signedIn("DELETE", `${path}/:id`, (call) => {
      const test = call.store.get(quizResult, call.params.id!)?.quizId;
      const answer = remove(call, { ...kind, write: canDelete });
      if (test) broadcastTest(call, test);
      return answer;
    }),
  ],
});
