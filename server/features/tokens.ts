import type { Id } from "#common/api.ts";
import { linkLists } from "#common/linkLists.ts";
import { token } from "#common/records/token.ts";
import type { Context } from "../engine/context.ts";
import type { Sql } from "../engine/data/database.ts";
import { allows, type Kind } from "../engine/data/kind.ts";
import { loadVisible } from "../engine/data/load.ts";
import type { ResponseBuilder } from "../engine/data/responseBuilder.ts";
import type { Feature } from "../engine/feature.ts";
import { candidateKind, visibleCandidates } from "./candidates/public.ts";
import { nameOfEvaluatee } from "./tokens/evaluatee.ts";
import { isOpenSql } from "./tokens/open.ts";
import { canSeeLink, creatableLinks } from "./tokens/permissions.ts";
import { userKind } from "./users/public.ts";

/**
 * Hides tokens for signing in from everybody, and tokens for connecting an account from everybody except its owner. Links of steps in
 * hidden processes (`isUntold`) are hidden from the recipient.
 */
const visibleTypesSql = `type NOT IN ('invitation', 'restore', 'accountConsent') AND (type NOT IN ('slackUserVerification', 'telegramUserVerification') OR userId = ?)
  AND NOT (isUntold AND userId = ?)`;

/**
 * Until a link ends, it is visible to its recipient, to users who could create it, and to those who see on the recipient's page what was
 * assigned to them. Links of candidates also require the candidate's office.
 */
function visible(context: Context): Sql {
  const { person, store } = context;
  const canSeeAssigned = ({ properties }: Kind) => allows(properties?.tokens?.read, person, {}, store);
  const creatable = creatableLinks(context);
  const candidateCondition = visibleCandidates(context) ?? { sql: "true", values: [] };
  return {
    sql: `${visibleTypesSql} AND (type = 'surveyAccessReusable' OR ${isOpenSql}) AND (userId = ? OR holderId = ? OR ${creatable.sql}
      OR (userId IS NOT NULL AND ${canSeeAssigned(userKind)}) OR (candidateId IS NOT NULL AND ${canSeeAssigned(candidateKind)}))
      AND (candidateId IS NULL OR EXISTS (SELECT 1 FROM candidate WHERE candidate.id = token.candidateId AND (${candidateCondition.sql})))`,
    values: [person.id, person.id, person.id, person.id, ...creatable.values, ...candidateCondition.values],
  };
}

export const tokenKind: Kind<typeof token> = {
  record: token,
  indexes: [["token"], ["surveyId", "type"]],
  visible,
  properties: { token: { read: canSeeLink } },
  included: Object.keys(linkLists.token),
  linkLists: linkLists.token,
  derive(found, { store, person }) {
    // `holderId` is the recipient of an anonymous link, whom nobody else may know
    const isHolder = found.holderId === person.id;
    const isRecipient = isHolder || found.userId === person.id;
    return {
      evaluatee: isRecipient ? nameOfEvaluatee(store, found.respondentId) : undefined,
      holderId: isHolder ? found.holderId : undefined,
    };
  },
};

/** Adds the user's anonymous links to a response. Returns their ids. */
export function addAnonymousLinks(context: Context, response: ResponseBuilder): Id[] {
  const { store, person } = context;
  const ids = store.all<{ id: Id }>("SELECT id FROM token WHERE holderId = ?", person.id).map(({ id }) => id);
  const secretTokens = loadVisible(context, tokenKind, ids);
  response.add(tokenKind, secretTokens);
  return secretTokens.map(({ id }) => id);
}

/**
 * Adds the links of forms or tests to a response, for their relation `tokens`. For the relation `tokens.reusable`, and if a response contains
 * several forms, these are only the reusable ones, because a form for all employees has thousands of others.
 */
export const collectLinks =
  (field: "surveyId" | "quizId"): NonNullable<Kind["computedRelations"]>[string] =>
  (response, context, owners) => {
    const isReduced = owners.length > 1 || !context.query?.list("relations").includes("tokens");
    const ids = context.store
      .all<{ id: Id }>(
        `SELECT id FROM token WHERE ${field} IN (SELECT value FROM json_each(?)) ${isReduced ? "AND type = 'surveyAccessReusable'" : ""}`,
        JSON.stringify(owners),
      )
      .map(({ id }) => id);
    const links = loadVisible(context, tokenKind, ids);
    response.add(tokenKind, links);
    return new Map([...Map.groupBy(links, (link) => link[field])].map(([owner, found]) => [owner!, found.map(({ id }) => id)]));
  };

export const tokens: Feature = { kinds: [tokenKind] };
