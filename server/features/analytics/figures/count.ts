/*
 * Finds the figure for the property of each query and returns the results as JSON, in the order of
 * the queries. `countFigures` wraps `countAll` in a transaction, and `calculate` checks the query
 * before it runs the figure.
 */
import { idsOf } from "#common/analyticsDetails.ts";
import type { Database } from "../../../engine/data/database.ts";
import { declareCalculation } from "../../../engine/processPool.ts";
import { requiredDetailsOf, type Property } from "../catalogue.ts";
import { answerFigures } from "./answers.ts";
import { candidateFigures } from "./candidates.ts";
import { FigureData, type AnalyticsQuery, type Figure } from "./figureData.ts";
import { leaveFigures } from "./leave.ts";
import { otherFigures } from "./others.ts";
import { peopleFigures } from "./people.ts";

/**
 * If two groups share a property, the later one wins.
 */
const figures: Record<Property, Figure> = { ...peopleFigures, ...leaveFigures, ...answerFigures, ...candidateFigures, ...otherFigures };

function calculate(data: FigureData) {
  const { property, details } = data.query;
  // Accepts own keys only, so that an inherited name such as "toString" is rejected.
  if (!Object.hasOwn(figures, property)) throw new Error(`There is no figure "${property}"`);
  const missing = requiredDetailsOf(property).find((name) => idsOf(details[name]).length === 0);
  if (missing) throw new Error(`${property} cannot be calculated without ${missing}`);
  return figures[property as Property](data);
}

/** Calculates figures, each as the JSON that is stored. */
export function countAll(database: Database, queries: AnalyticsQuery[]): string[] {
  // Lives for one call, so later reports read the data again.
  const cache = new Map<string, unknown>();
  return queries.map((query) => JSON.stringify(calculate(new FigureData(database, query, cache))));
}

/** Calculates all figures in one read transaction, so that they are consistent. */
export const countFigures = declareCalculation(import.meta.url, (database, queries: AnalyticsQuery[]): string[] => {
  database.exec("BEGIN");
  try {
    return countAll(database, queries);
  } finally {
    // Also runs after an error, since an open transaction would make the next BEGIN fail.
    database.exec("COMMIT");
  }
});
