/*
 * Creates and withdraws personal links to tests. Both ways of creating one, by an automation and
 * by a user's request, first ask whether the test can be assigned and then share the same creation
 * call. Users' requests also notify employees, and creating or removing a link broadcasts the
 * change to open pages. The availability check is exported because opening a link repeats it.
 */
import type { Id } from "#common/api.ts";
import { quiz } from "#common/records/quiz.ts";
import { token, type Token } from "#common/records/token.ts";
import { userRoute, type Call, type Cause } from "../../engine/call.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Stored } from "../../engine/data/table.ts";
import type { Message } from "../../engine/messages/index.ts";
import { idempotent } from "../../engine/idempotent.ts";
import { changeResponse } from "../../engine/records.ts";
import { unprocessable, forbidden, invalidFields, notFound } from "../../engine/httpError.ts";
import { canSeeCandidate } from "../candidates/public.ts";
import {
  assignPermissions,
  broadcastRecipients,
  canCreateLink,
  createPersonalLinks,
  recipientsOf,
  readRespondents,
  tokenKind,
} from "../tokens/public.ts";
import { broadcastTest, notifyAssigned } from "./notifications.ts";

const reasons = {
  blocked: {
    en: "This test is blocked. It can be assigned once it is active again",
    ua: "Цей тест заблоковано. Призначити його можна, коли він знову стане активним",
    ru: "Этот тест заблокирован. Назначить его можно, когда он снова станет активным",
  },
  empty: {
    en: "This test has no questions any more. Add some before you assign it",
    ua: "У цьому тесті більше немає запитань. Додайте їх, перш ніж призначати тест",
    ru: "В этом тесте больше нет вопросов. Добавьте их, прежде чем назначать тест",
  },
};

/** Returns why a test cannot be assigned now. */
export function findUnavailableReason(store: Store, { id, status }: Stored<typeof quiz>): Message | undefined {
  // Tested first, so a blocked test without questions is reported as blocked.
  if (status === "block") return reasons.blocked;
  // One linked question is enough. As opening a link runs this check too, removing the last
  // question also closes links already handed out.
  return store.first("SELECT 1 FROM quizQuizQuestion WHERE quizId = ?", id) ? undefined : reasons.empty;
}

/**
 * Opening a link looks up its token by this same type, so both places must change together.
 */
const type = "quizzesExternalAccess";

/** Creates a candidate's link to a test, for an automation. Throws if the test cannot be assigned. */
export function assignToCandidate(cause: Cause, test: Stored<typeof quiz>, candidate: Id, by: Id | null, clientUrl: string): string {
  const reason = findUnavailableReason(cause.tenant.store, test);
  if (reason) throw unprocessable(reason);
  // `name` is only needed in responses
  const respondent = { id: candidate, kind: "candidate", name: "", group: "candidates" } as const;
  broadcastTest(cause, test.id);
  // One respondent goes in, so the first link is the candidate's.
  return createPersonalLinks(cause.tenant.store, { type, quizId: test.id, by, clientUrl }, [respondent])[0]!.link;
}

/** Creates links to a test and notifies the employees among the recipients. */
function createLinks(call: Call) {
  const { store, person, body, clientUrl } = call;
  // A `quizId` that is missing or not a string is treated like an unknown test.
  const test = typeof body.quizId === "string" ? store.get(quiz, body.quizId) : undefined;
  if (!test) throw invalidFields({ quizId: "unknown" });
  const reason = findUnavailableReason(store, test);
  if (reason) throw unprocessable(reason);
  const respondents = readRespondents(call, body.respondents, assignPermissions.quiz);
  return store.transaction(() => {
    const links = createPersonalLinks(store, { type, quizId: test.id, by: person.id, clientUrl }, respondents);
    // Links are matched to respondents by position, so their order must agree. For a candidate
    // followed by an employee, the candidate is dropped and the employee gets `links[1]`, as the
    // index still counts both.
    const linksOfEmployees = respondents.flatMap(({ id, kind }, index) => (kind === "user" ? [[id, links[index]!.link] as const] : []));
    notifyAssigned(call, test.name, new Map(linksOfEmployees));
    broadcastTest(call, test.id);
    broadcastRecipients(call, respondents);
    return { data: links };
  });
}

/** Returns the requested link if the user could create it. */
function requestedLink({ store, person, params }: Call): Token {
  const found = store.get(token, params.id!);
  // A token that belongs to no test and one whose candidate the user may not see get the same
  // response as a missing one, so its existence is not revealed. Only a visible link can lead to
  // the "forbidden" below.
  if (!found?.quizId || !canSeeCandidate(person, found.candidateId, store)) throw notFound();
  if (!canCreateLink(person, found, store)) throw forbidden();
  return found;
}

function removeLink(call: Call) {
  const found = requestedLink(call);
  // Built while the token is still stored, because it is given only the id. The broadcasts after
  // the removal use the copy in `found`.
  const response = changeResponse(call, tokenKind, found.id);
  call.store.remove(token, found.id);
  broadcastTest(call, found.quizId!);
  broadcastRecipients(call, recipientsOf(found));
  return response;
}

export const linkRoutes = [
  userRoute("POST", "/quizzes/links", idempotent(createLinks)),
  userRoute("DELETE", "/quizzes/links/:id", removeLink),
];
