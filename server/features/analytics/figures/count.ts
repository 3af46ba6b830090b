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

/** Returns each result as stored JSON. */
export function countAll(database: Database, asked: AnalyticsQuery[]): string[] {
  const known = new Map<string, unknown>();
  return asked.map((one) => JSON.stringify(count(new EmployeeFacts(database, one, known))));
}

/** Calculates all figures in one read transaction, so that they are consistent. */
export const countFigures = declareCounting(import.meta.url, (database, asked: AnalyticsQuery[]): string[] => {
  database.exec("BEGIN");
  try {
    return countAll(database, asked);
  } finally {
    database.exec("COMMIT");
  }
});
