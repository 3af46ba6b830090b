import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { DatabaseSync } from "node:sqlite";
import { fold } from "#server/engine/data/fold.ts";

const columns = "id, name, note, createdAt, updatedAt, (SELECT count(*) FROM user WHERE positionId = position.id) AS usersCount";

/** The least that can answer with the same page: no companies, no rights, no languages, and totals counted once. */
export async function startBare(file: string): Promise<{ url: string; forget(): void; close(): Promise<void> }> {
  const database = new DatabaseSync(file, { readOnly: true });
  const pages = {
    plain: database.prepare(`SELECT ${columns} FROM position ORDER BY updatedAt DESC, id DESC LIMIT 25`),
    name: database.prepare(`SELECT ${columns} FROM position ORDER BY name_key, id LIMIT 25`),
    search: database.prepare(`SELECT ${columns} FROM position WHERE instr(name_key, ?) ORDER BY name_key, id LIMIT 25`),
  };
  const all = database.prepare("SELECT count(*) AS total FROM position");
  const found = database.prepare("SELECT count(*) AS total FROM position_search(?)");
  const totals = new Map<string, number>();

  const server = createServer((request, response) => {
    const query = new URL(request.url!, "http://localhost").searchParams;
    const word = fold(query.get("search") ?? "");
    const records = word ? pages.search.all(word) : pages[query.get("orderBy") === "name" ? "name" : "plain"].all();
    if (!totals.has(word)) totals.set(word, (word ? found.get(`"${word}"`) : all.get())!.total as number);
    const body = JSON.stringify({
      data: { position: Object.fromEntries(records.map((record) => [record.id, record])) },
      result: records.map((record) => record.id),
      meta: { total: totals.get(word), core: { languages: ["en", "ua", "ru"] } },
    });
    response.writeHead(200, { "Content-Type": "application/json", "Content-Length": Buffer.byteLength(body) }).end(body);
  });
  await new Promise<void>((done) => server.listen(0, "127.0.0.1", done));
  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    forget: () => totals.clear(),
    async close() {
      server.closeAllConnections();
      await new Promise((done) => server.close(done));
      database.close();
    },
  };
}
