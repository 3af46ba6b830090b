import type { Id } from "#common/api.ts";
import { token } from "#common/records/token.ts";
import type { Context } from "../engine/context.ts";
import type { Sql } from "../engine/data/database.ts";
import type { Kind } from "../engine/data/kind.ts";
import type { ResponseBuilder } from "../engine/data/reply.ts";
import type { Feature } from "../engine/feature.ts";
import { visibleCandidates } from "./candidates/public.ts";
import { nameOfEvaluatee } from "./tokens/evaluatee.ts";
import { linkOf } from "./tokens/links.ts";
import { canFollow } from "./tokens/permissions.ts";

/**
 * Tokens that sign their bearer in are never returned; those that connect an account only to its owner; and those that are to be handed to
 * a person to everybody except that person.
 */
const seen = `type NOT IN ('invitation', 'restore', 'accountConsent') AND (type NOT IN ('slackUserVerification', 'telegramUserVerification') OR userId = ?)
  AND NOT (isUntold AND userId = ?)`;

/** Links of candidates are visible to users who may see these candidates. */
function visible(context: Context): Sql {
  const { id } = context.person;
  const known = visibleCandidates(context);
  if (!known) return { sql: seen, values: [id, id] };
  const ofKnown = `candidateId IS NULL OR EXISTS (SELECT 1 FROM candidate WHERE candidate.id = token.candidateId AND (${known.sql}))`;
  return { sql: `${seen} AND (${ofKnown})`, values: [id, id, ...known.values] };
}

export const tokenKind: Kind<typeof token> = {
  record: token,
  indexes: [["token"], ["surveyId", "type"]],
  visible,
  properties: { token: { read: canFollow }, link: { read: canFollow } },
  brings: ["user", "candidate", "survey", "quiz", "assignedBy"],
  derive: (found, { store, web = "", person }) => ({
    link: linkOf(web, found),
    evaluatee: [found.userId, found.holderId].includes(person.id) ? nameOfEvaluatee(store, found.respondentId) : undefined,
    holderId: found.holderId === person.id ? found.holderId : undefined,
  }),
};

/** Adds links that are hidden from others to their recipient's response. Returns their ids. */
export function addSecretLinks({ store, person }: Context, reply: ResponseBuilder): Id[] {
  const held = store.find(token, "holderId = ?", person.id);
  reply.add(tokenKind, held);
  return held.map(({ id }) => id);
}

export const tokens: Feature = { kinds: [tokenKind] };
