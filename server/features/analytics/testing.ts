/*
 * Prepares analytics tests through the HTTP API, as the signed-in person passed in. A schema must
 * exist before a report can refer to it, so `orderWithNewSchema` first waits for the ID from
 * `makeSchema` and then passes it to `orderReport`.
 */
import type { Id } from "#common/api.ts";
import type { AnalyticsEntity, AnalyticsFormat, AnalyticsOptions, AnalyticsTimeframe } from "#common/records/analyticSchema.ts";
import type { ApiResponse, SignedIn } from "../../testing.ts";

/**
 * `more` is spread after the default `details: {}`, so details given here replace it entirely.
 */
type Figure = [category: string, property: string, more?: { details?: object; options?: AnalyticsOptions }];
type Kind = { entity?: AnalyticsEntity; period?: AnalyticsTimeframe; format?: AnalyticsFormat };

/** Returns the request body of a schema with one section. */
export const schemaWith = (figures: Figure[], kind: Kind = {}) => ({
  name: "What we count",
  entity: "User",
  period: "range",
  format: "text",
  ...kind,
  sections: [{ name: "", fields: figures.map(([category, property, more]) => ({ category, property, details: {}, ...more })) }],
});

export async function makeSchema(by: SignedIn, ...schemaArguments: Parameters<typeof schemaWith>): Promise<Id> {
  const { status, body } = await by.post("/analytics/schema", schemaWith(...schemaArguments));
  // Fails here with the server's reply, since a report ordered without a schema ID would fail less
  // clearly.
  if (status !== 200) throw new Error(`The schema was refused: ${JSON.stringify(body)}`);
  return body.result;
}

type Block = { name?: string; date_range?: string[]; details?: object; options?: object; filters?: object };

/**
 * Properties of `block` replace the defaults one by one. The response is returned whatever its
 * status, so tests can also examine refusals.
 */
export const orderReport = (by: SignedIn, schema: Id, block: Block = {}): Promise<ApiResponse> =>
  by.post("/analytics/reports", {
    name: "January",
    description: "",
    blocks: [{ name: "", schema_id: schema, date_range: ["2026-01-01", "2026-01-31"], details: {}, options: {}, ...block }],
  });

/** Orders a report with its own schema. */
export const orderWithNewSchema = async (by: SignedIn, figures: Figure[], { kind, ...block }: Block & { kind?: Kind } = {}) =>
  orderReport(by, await makeSchema(by, figures, kind), block);
