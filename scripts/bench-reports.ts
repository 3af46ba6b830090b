/*
 * Times an analytics report through the HTTP API of a running service. It first saves two schemas
 * built from the catalogue, then requests the same report twice and polls until it is no longer
 * pending. Between the polls it sends an ordinary list request, whose slowest answer shows how
 * much the report holds up others.
 */
import { setTimeout as wait } from "node:timers/promises";
import { day } from "#server/engine/clock.ts";
import { catalogue } from "#server/features/analytics/catalogue.ts";

type Session = { url: string; token: string };
/** Entity, period and format of the figures. */
type Kind = "User range text" | "Candidate range text";

/** Requests a report with twenty figures, and prints its duration and how long other requests wait. */
export async function timeReport({ url, token }: Session): Promise<void> {
  const headers = { Authorization: `Bearer ${token}` };
  // Without a body this is a GET, with one a POST. A refused request throws with the response
  // text, so a failure can't pass as a fast result.
  async function request<Body>(path: string, body?: object): Promise<Body> {
    const response = await fetch(`${url}/api/${path}`, { headers, ...(body && { method: "POST", body: JSON.stringify(body) }) });
    if (!response.ok) throw new Error(`${path} was refused with ${response.status}: ${await response.text()}`);
    return (await response.json()) as Body;
  }
  const makeSchema = async (kind: Kind, count: number) => {
    // "User range text" becomes the entity "User", the period "range" and the format "text".
    const [entity, period, format] = kind.split(" ");
    // Figures that need details, such as a question, are left out.
    const available = Object.entries<Record<string, object>>(catalogue[kind]).flatMap(([category, properties]) =>
      Object.entries(properties).flatMap(([property, spec]) => ("needs" in spec ? [] : [{ category, property, details: {} }])),
    );
    const fields = available.slice(0, count);
    const { result } = await request<{ result: string }>("analytics/schema", {
      name: kind,
      entity,
      period,
      format,
      sections: [{ fields }],
    });
    return result;
  };
  // 14 and 6 figures make up the twenty, provided that the catalogue has that many without
  // details.
  const schemas = [await makeSchema("User range text", 14), await makeSchema("Candidate range text", 6)];
  // Zero days back gives today, 365 the start of the range. The first ten characters of the ISO
  // string are the date in UTC.
  const [today, yearAgo] = [0, 365].map((days) => new Date(Date.now() - days * day).toISOString().slice(0, 10));
  const blocks = schemas.map((schema) => ({ schema_id: schema, date_range: [yearAgo, today] }));
  for (const attempt of ["first", "second"]) {
    const start = performance.now();
    const { result: id } = await request<{ result: string }>("analytics/reports", { name: "Twenty figures", blocks });
    let [status, longest] = ["pending", 0];
    // Any status other than pending ends the loop, and the line below prints it.
    while (status === "pending") {
      const startedAt = performance.now();
      await request("positions?page=1&perPage=25&orderBy=updated_at&orderDir=DESC");
      longest = Math.max(longest, performance.now() - startedAt);
      const { data } = await request<{ data: { analyticReport: Record<string, { status: string }> } }>(`analytics/reports/${id}`);
      status = data.analyticReport[id]!.status;
      await wait(5);
    }
    // Includes the probes and pauses, so the duration is only as exact as one turn of the loop.
    const duration = (performance.now() - start).toFixed(0);
    console.log(`  20 figures, ${attempt} time   ${status} after ${duration} ms   others waited ${longest.toFixed(1)} ms at most`);
  }
}
