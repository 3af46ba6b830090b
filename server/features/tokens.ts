import type { Id } from "#common/api.ts";
import { token } from "#common/records/token.ts";
import type { Context } from "../engine/context.ts";
import type { Sql } from "../engine/data/database.ts";
import type { Kind } from "../engine/data/kind.ts";
import type { ResponseBuilder } from "../engine/data/responseBuilder.ts";
import type { Feature } from "../engine/feature.ts";
import { visibleCandidates } from "./candidates/public.ts";
import { nameOfEvaluatee } from "./tokens/evaluatee.ts";
import { linkOf } from "./tokens/links.ts";
import { canSeeLink } from "./tokens/permissions.ts";

/**
 * Hides tokens for signing in from everybody, and tokens for connecting an account from everybody except its owner. Links of steps in
 * hidden processes (`isUntold`) are hidden from the recipient.
 */
const visibleTypesSql = `type NOT IN ('invitation', 'restore', 'accountConsent') AND (type NOT IN ('slackUserVerification', 'telegramUserVerification') OR userId = ?)
  AND NOT (isUntold AND userId = ?)`;

/** Links of candidates are visible to users who may see these candidates. */
function visible(context: Context): Sql {
  const { id } = context.person;
  const candidateCondition = visibleCandidates(context);
  if (!candidateCondition) return { sql: visibleTypesSql, values: [id, id] };
  const visibleCandidateSql = `candidateId IS NULL OR EXISTS (SELECT 1 FROM candidate WHERE candidate.id = token.candidateId AND (${candidateCondition.sql}))`;
  return { sql: `${visibleTypesSql} AND (${visibleCandidateSql})`, values: [id, id, ...candidateCondition.values] };
}

export const tokenKind: Kind<typeof token> = {
  record: token,
  indexes: [["token"], ["surveyId", "type"]],
  visible,
  properties: { token: { read: canSeeLink }, link: { read: canSeeLink } },
  included: ["user", "candidate", "survey", "quiz", "assignedBy"],
  derive(found, { store, clientUrl = "", person }) {
    // `holderId` is the recipient of an anonymous link, whom nobody else may know
    const isHolder = found.holderId === person.id;
    const isRecipient = isHolder || found.userId === person.id;
    return {
      link: linkOf(clientUrl, found),
      evaluatee: isRecipient ? nameOfEvaluatee(store, found.respondentId) : undefined,
      holderId: isHolder ? found.holderId : undefined,
    };
  },
};

/** Adds the user's anonymous links to a response. Returns their ids. */
export function addAnonymousLinks({ store, person }: Context, response: ResponseBuilder): Id[] {
  const secretTokens = store.find(token, "holderId = ?", person.id);
  response.add(tokenKind, secretTokens);
  return secretTokens.map(({ id }) => id);
}

export const tokens: Feature = { kinds: [tokenKind] };
