/*
 * Builds the response for a vacancy's board: cards by column, with their hirings and candidates,
 * and the number of cards per step. One visibility condition serves both the counts and the cards,
 * so they agree on what the user can see. The cards found lead to the hirings, and these to the
 * candidates.
 */
import type { Id } from "#common/api.ts";
import { candidateHiringStep } from "#common/records/candidateHiring.ts";
import { vacancy, vacancyStep } from "#common/records/vacancy.ts";
import type { Call } from "../../../engine/call.ts";
import type { Sql } from "../../../engine/data/database.ts";
import type { Kind } from "../../../engine/data/kind.ts";
import { load } from "../../../engine/data/load.ts";
import { ResponseBuilder } from "../../../engine/data/responseBuilder.ts";
import type { Store } from "../../../engine/data/store.ts";
import type { Stored } from "../../../engine/data/table.ts";
import { forbidden, notFound } from "../../../engine/httpError.ts";
import { candidateKind } from "../kind.ts";
import { hiringKind, visibleHirings } from "./kind.ts";

/**
 * Users need this permission for the board itself, and the kinds below use it for reading as well.
 */
const read = "kanban.module";

/** Hiring as a card, without its other steps. */
const hiringOnBoard: typeof hiringKind = {
  ...hiringKind,
  read,
  included: ["vacancy", "candidate"],
  requestNames: { linkedSteps: "linkedSteps" },
};
const cardKind: Kind<typeof candidateHiringStep> = { record: candidateHiringStep, read, included: ["step", "candidateVacancy"] };

const pageSize = 25;

/** Returns the condition for the cards of a vacancy that the user can see. */
function visibleCardsOf(call: Call, vacancyId: Id): Sql {
  const hirings = visibleHirings(call, "hiring");
  // Without a restriction from visibleHirings, the user sees every card of the vacancy.
  if (!hirings) return { sql: "boardId = ?", values: [vacancyId] };
  // The alias "hiring" must be the one passed to visibleHirings above, whose SQL refers to it.
  const isVisible = `EXISTS (SELECT 1 FROM candidatesVacancy AS hiring WHERE hiring.id = candidatesStep.candidateVacancyId AND ${hirings.sql})`;
  // The values follow the order of the placeholders: the vacancy first, then those of the
  // visibility condition.
  return { sql: `boardId = ? AND ${isVisible}`, values: [vacancyId, ...hirings.values] };
}

/** Returns the number of cards by step. */
function countCards(store: Store, { sql, values }: Sql): Record<Id, number> {
  const counted = store.remember(JSON.stringify(["cards", ...values]), () =>
    store.all<{ stepId: Id; cards: number }>(
      `SELECT stepId, count(*) AS cards FROM candidatesStep WHERE ${sql} GROUP BY stepId`,
      ...values,
    ),
  );
  return Object.fromEntries(counted.map(({ stepId, cards }) => [stepId, cards]));
}

/** Returns a page of a column's cards, with their index in the column. */
const findCards = (store: Store, { sql, values }: Sql, stepId: Id, skipped: number) =>
  store
    .find(candidateHiringStep, `${sql} AND stepId = ? ORDER BY ordering, _row LIMIT ${pageSize} OFFSET ?`, ...values, stepId, skipped)
    .map((found: Stored<typeof candidateHiringStep>, index) => ({ ...found, index: skipped + index }));

/** Returns the first cards of all columns, or a page of the requested ones. */
export function boardResponse(call: Call) {
  const { person, store, query } = call;
  if (!person.can(read) || !person.can("candidates.information.main.read")) throw forbidden();
  const vacancyId = query.text("vacancyId") ?? "";
  if (!store.get(vacancy, vacancyId)) throw notFound();
  const visibleCards = visibleCardsOf(call, vacancyId);
  const pipeline = store.find(vacancyStep, "vacancyId = ? ORDER BY ordering, _row", vacancyId).map(({ stepId }) => stepId);
  // Each step of the vacancy starts at 0, because the grouped query returns no row for an empty
  // column.
  const counts = { ...Object.fromEntries(pipeline.map((stepId) => [stepId, 0])), ...countCards(store, visibleCards) };

  const requestedSteps = query.list("stepIds");
  const columns = requestedSteps.length > 0 ? requestedSteps : pipeline;
  // Pages apply only to requested columns: page 3 skips 50 cards in each of them. The first view
  // of the whole board starts at 0.
  const skipped = requestedSteps.length > 0 ? ((query.count("page") ?? 1) - 1) * pageSize : 0;
  const cards = columns.flatMap((stepId) => findCards(store, visibleCards, stepId, skipped));

  const response = new ResponseBuilder(call);
  const hiringIds = cards.map(({ candidateVacancyId }) => candidateVacancyId);
  const hirings = load(call, hiringOnBoard, hiringIds);
  const candidateIds = hirings.map(({ candidateId }) => candidateId);
  response.add(candidateKind, load(call, candidateKind, candidateIds), ["tags"]);
  response.add(hiringOnBoard, hirings);
  response.add(cardKind, cards);
  // Counts all visible cards of the returned columns, not just those on this page. A requested
  // step that is unknown to the counts adds 0.
  const total = columns.reduce((sum, stepId) => sum + (counts[stepId] ?? 0), 0);
  return response.envelope(
    cards.map(({ id }) => id),
    { total, candidateStepsCountByStep: counts },
  );
}
