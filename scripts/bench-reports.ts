import { setTimeout as wait } from "node:timers/promises";
import { catalogue } from "#server/features/analytics/catalogue.ts";

type Asking = { url: string; token: string };
type Kind = "User range text" | "Candidate range text";

/** Orders a report with twenty figures, and reports its time and how long other requests wait. */
export async function orderReport({ url, token }: Asking): Promise<void> {
  const headers = { Authorization: `Bearer ${token}` };
  async function ask<Answer>(path: string, body?: object): Promise<Answer> {
    const reply = await fetch(`${url}/api/${path}`, { headers, ...(body && { method: "POST", body: JSON.stringify(body) }) });
    if (!reply.ok) throw new Error(`${path} was refused with ${reply.status}: ${await reply.text()}`);
    return (await reply.json()) as Answer;
  }
  const makeSchema = async (kind: Kind, count: number) => {
    const [entity, period, format] = kind.split(" ");
    const offered = Object.entries<Record<string, object>>(catalogue[kind]).flatMap(([category, properties]) =>
      Object.entries(properties).flatMap(([property, spec]) => ("needs" in spec ? [] : [{ category, property, details: {} }])),
    );
    const fields = offered.slice(0, count);
    const { result } = await ask<{ result: string }>("analytics/schema", { name: kind, entity, period, format, sections: [{ fields }] });
    return result;
  };
  const made = [await makeSchema("User range text", 14), await makeSchema("Candidate range text", 6)];
  const [today, yearAgo] = [0, 365].map((days) => new Date(Date.now() - days * 86_400_000).toISOString().slice(0, 10));
  const blocks = made.map((schema) => ({ schema_id: schema, date_range: [yearAgo, today] }));
  for (const turn of ["first", "second"]) {
    const start = performance.now();
    const { result: id } = await ask<{ result: string }>("analytics/reports", { name: "Twenty figures", blocks });
    let [status, longest] = ["pending", 0];
    while (status === "pending") {
      const asked = performance.now();
      await ask("positions?page=1&perPage=25&orderBy=updated_at&orderDir=DESC");
      longest = Math.max(longest, performance.now() - asked);
      const { data } = await ask<{ data: { analyticReport: Record<string, { status: string }> } }>(`analytics/reports/${id}`);
      status = data.analyticReport[id]!.status;
      await wait(5);
    }
    const took = (performance.now() - start).toFixed(0);
    console.log(`  20 figures, ${turn} time   ${status} after ${took} ms   others waited ${longest.toFixed(1)} ms at most`);
  }
}
