import type { Id } from "#common/api.ts";
import { candidatesStep } from "#common/records/candidateHiring.ts";
import { vacancy, vacancyStep } from "#common/records/vacancy.ts";
import type { Call } from "../../../engine/call.ts";
import type { Kind } from "../../../engine/data/kind.ts";
import { load } from "../../../engine/data/load.ts";
import { ResponseBuilder } from "../../../engine/data/responseBuilder.ts";
import type { Stored } from "../../../engine/data/table.ts";
import { forbidden, notFound } from "../../../engine/httpError.ts";
import { candidateKind } from "../kind.ts";
import { hiringKind, visibleHirings } from "./kind.ts";

const read = "kanban.module";

/** Hiring as a card, without its other steps. */
const hiringOnBoard: typeof hiringKind = {
  ...hiringKind,
  read,
  included: ["vacancy", "candidate"],
  requestNames: { linkedSteps: "linkedSteps" },
};
const card: Kind<typeof candidatesStep> = { record: candidatesStep, read, included: ["step", "candidateVacancy"] };

const pageSize = 25;

/** Returns the first cards of all columns, or a page of certain columns. */
export function boardResponse(call: Call) {
  const { person, store, query } = call;
  if (!person.can(read) || !person.can("candidates.information.main.read")) throw forbidden();
  const vacancyId = query.text("vacancyId") ?? "";
  if (!store.get(vacancy, vacancyId)) throw notFound();
  const limit = visibleHirings(call, "hiring");
  const isVisible = limit
    ? `AND EXISTS (SELECT 1 FROM candidatesVacancy AS hiring WHERE hiring.id = candidatesStep.candidateVacancyId AND ${limit.sql})`
    : "";
  const values = limit?.values ?? [];

  const pipeline = store.find(vacancyStep, "vacancyId = ? ORDER BY ordering, _row", vacancyId).map(({ stepId }) => stepId);
  const counted = store.remember(JSON.stringify(["cards", vacancyId, ...values]), () =>
    store.all<{ stepId: Id; cards: number }>(
      `SELECT stepId, count(*) AS cards FROM candidatesStep WHERE boardId = ? ${isVisible} GROUP BY stepId`,
      vacancyId,
      ...values,
    ),
  );
  const counts = Object.fromEntries([
    ...pipeline.map((id) => [id, 0] as const),
    ...counted.map(({ stepId, cards }) => [stepId, cards] as const),
  ]);

  const requestedSteps = query.list("stepIds");
  const columns = requestedSteps.length > 0 ? requestedSteps : pipeline;
  const skipped = requestedSteps.length > 0 ? ((query.count("page") ?? 1) - 1) * pageSize : 0;
  const cards = columns.flatMap((stepId) =>
    store
      .find(
        candidatesStep,
        `boardId = ? AND stepId = ? ${isVisible} ORDER BY ordering, _row LIMIT ${pageSize} OFFSET ?`,
        vacancyId,
        stepId,
        ...values,
        skipped,
      )
      .map((found: Stored<typeof candidatesStep>, index) => ({ ...found, index: skipped + index })),
  );

  const response = new ResponseBuilder(call);
  const hirings = load(
    call,
    hiringOnBoard,
    cards.map((found) => found.candidateVacancyId),
  );
  response.add(
    candidateKind,
    load(
      call,
      candidateKind,
      hirings.map(({ candidateId }) => candidateId),
    ),
    ["tags"],
  );
  response.add(hiringOnBoard, hirings);
  response.add(card, cards);
  const total = columns.reduce((sum, stepId) => sum + (counts[stepId] ?? 0), 0);
  return response.envelope(
    cards.map(({ id }) => id),
    { total, candidateStepsCountByStep: counts },
  );
}
