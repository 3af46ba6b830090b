import { idsOf } from "#common/analyticsDetails.ts";
import type { Database } from "../../../engine/data/database.ts";
import { declareCounting } from "../../../engine/heavy.ts";
import { neededBy, type Property } from "../catalogue.ts";
import { answerFigures } from "./answers.ts";
import { candidateFigures } from "./candidates.ts";
import { EmployeeFacts, type AnalyticsQuery, type Figure } from "./facts.ts";
import { leaveFigures } from "./leave.ts";
import { otherFigures } from "./others.ts";
import { peopleFigures } from "./people.ts";

const figures: Record<Property, Figure> = { ...peopleFigures, ...leaveFigures, ...answerFigures, ...candidateFigures, ...otherFigures };

function count(facts: EmployeeFacts) {
  const { property, details } = facts.asked;
  const missing = neededBy(property).find((name) => idsOf(details[name]).length === 0);
  if (missing || !Object.hasOwn(figures, property)) throw new Error(`${property} cannot be counted${missing ? ` without ${missing}` : ""}`);
  return figures[property as Property](facts);
}

/** Each figure as the JSON that is kept of it. */
export function countAll(database: Database, asked: AnalyticsQuery[]): string[] {
  const known = new Map<string, unknown>();
  return asked.map((one) => JSON.stringify(count(new EmployeeFacts(database, one, known))));
}

/** All figures of a report from the same moment: what others store meanwhile would make them contradict each other. */
export const countFigures = declareCounting(import.meta.url, (database, asked: AnalyticsQuery[]): string[] => {
  database.exec("BEGIN");
  try {
    return countAll(database, asked);
  } finally {
    database.exec("COMMIT");
  }
});
