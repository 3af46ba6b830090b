// What a list page of 25 out of 100,000 records costs, beside a bare HTTP server over the same database file that
// gives the same answer. One request at a time, both in turn, so that a busy machine slows both alike.
import { existsSync, mkdtempSync, rmSync } from "node:fs";
import { Agent, get } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { position } from "#common/records/position.ts";
import { createDemo } from "#server/demo/index.ts";
import { startServer } from "#server/start.ts";
import { startBare } from "./bench-bare.ts";

const folder = mkdtempSync(join(tmpdir(), "vorkan-bench-"));
const words = [
  "інженер",
  "Інженерка",
  "аналітик",
  "менеджер",
  "дизайнер",
  "кухар",
  "водій",
  "єгер",
  "їдальня",
  "ґазда",
  "lead",
  "senior",
  "head",
  "office",
];

const { url, service, close } = await startServer({ data: folder });
await createDemo(service, "bench");
const { store, id } = service.tenants.default!;
store.transaction(() => {
  for (let number = 0; number < 100_000; number += 1)
    store.insert(position, { name: `${words[number % words.length]} ${words[(number * 7 + 3) % 13]} ${(number * 7919) % 100_000}` });
});

const { token } = await signIn();
const bare = await startBare(join(folder, "tenants", `${id}.db`));

const byName = "orderBy=name&orderDir=ASC";
const lists = [
  { name: "plain", query: "orderBy=updated_at&orderDir=DESC" },
  { name: "sorted by name", query: byName },
  { name: "searched", query: `${byName}&search=${encodeURIComponent("дизайн")}` },
  { name: "after a change", query: byName, before: countAnew },
];

console.log("A list page of 25 out of 100,000 records, one request at a time:");
for (const { name, query, before } of lists) {
  const ours = timer(`${url}/api/positions?page=1&perPage=25&${query}`, { Authorization: `Bearer ${token}` }, before);
  const theirs = timer(`${bare.url}/?${query}`, {}, before);
  for (let round = 0; round < 40; round += 1) for (const side of round % 2 ? [ours, theirs] : [theirs, ours]) await side.run(50);
  const [mine, base] = [ours.result(), theirs.result()];
  console.log(
    `  ${name.padEnd(16)}${mine.perSecond.toFixed(0).padStart(6)}/s   p50 ${mine.p50.toFixed(2)} ms   p99 ${mine.p99.toFixed(2)} ms` +
      `   bare server: p50 ${base.p50.toFixed(2)} ms   ratio ${(mine.p50 / base.p50).toFixed(2)}`,
  );
}

await bare.close();
await close();
rmSync(folder, { recursive: true });

const client = join(import.meta.dirname, "bench-client.ts");
if (existsSync(client)) await import(client);

async function signIn(): Promise<{ token: string }> {
  const reply = await fetch(`${url}/api/auth`, { method: "POST", body: JSON.stringify({ email: "owner@vorkan.test", password: "bench" }) });
  return ((await reply.json()) as { data: { token: string } }).data;
}

/** Whoever remembers how many records there are has to count again. */
function countAnew(): void {
  store.run("UPDATE position SET note = note WHERE _row = 1");
  bare.forget();
}

function timer(address: string, headers: Record<string, string>, before?: () => void) {
  const agent = new Agent({ keepAlive: true, maxSockets: 1 });
  const times: number[] = [];
  const once = () =>
    new Promise<void>((done, failed) => {
      get(address, { agent, headers }, (response) => {
        if (response.statusCode !== 200) failed(new Error(`${address} answered ${response.statusCode}`));
        response.resume().on("end", done);
      }).on("error", failed);
    });
  return {
    async run(count: number) {
      for (let number = 0; number < count; number += 1) {
        before?.();
        const start = performance.now();
        await once();
        times.push(performance.now() - start);
      }
    },
    result() {
      const sorted = times.slice(times.length / 10).sort((a, b) => a - b);
      const at = (share: number) => sorted[Math.floor(sorted.length * share)]!;
      return { p50: at(0.5), p99: at(0.99), perSecond: 1000 / (sorted.reduce((sum, time) => sum + time, 0) / sorted.length) };
    },
  };
}
