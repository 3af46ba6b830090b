// Minimal server as a baseline: returns the same list page as the service, but has no companies, permissions or languages.
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { DatabaseSync } from "node:sqlite";
import { fold } from "#server/engine/data/fold.ts";

const database = new DatabaseSync(process.argv[2]!, { readOnly: true });
// A negative size is in KiB, so this is a cache of 64 MiB.
database.exec("PRAGMA cache_size = -65536");

const columns = "id, name, note, createdAt, updatedAt, (SELECT count(*) FROM user WHERE positionId = position.id) AS usersCount";
/**
 * All four sort by `id` last, so that equal times or names have a fixed order. The unary plus in
 * `rare` keeps SQLite from using an index on `name_key` for sorting, so it can start from the
 * matches of the search.
 */
const pages = {
  plain: database.prepare(`SELECT ${columns} FROM position ORDER BY updatedAt DESC, id DESC LIMIT 25`),
  name: database.prepare(`SELECT ${columns} FROM position ORDER BY name_key, id LIMIT 25`),
  frequent: database.prepare(`SELECT ${columns} FROM position WHERE instr(name_key, ?) ORDER BY name_key, id LIMIT 25`),
  rare: database.prepare(
    `SELECT ${columns} FROM position WHERE _row IN (SELECT rowid FROM position_search(?)) ORDER BY +name_key, id LIMIT 25`,
  ),
};
const countAll = database.prepare("SELECT count(*) AS total FROM position");
const countFound = database.prepare("SELECT count(*) AS total FROM position_search(?)");
/**
 * Each search text is counted once per process. Later changes to the database by another process
 * do not show in these totals.
 */
const totals = new Map<string, number>();

const server = createServer((request, response) => {
  const query = new URL(request.url!, "http://localhost").searchParams;
  const text = fold(query.get("search") ?? "");
  // The folded text `ada byron` becomes `"ada" AND "byron"`. An empty text stays empty, which
  // selects the list without a search.
  const match =
    text &&
    text
      .split(" ")
      .map((word) => `"${word}"`)
      .join(" AND ");
  if (!totals.has(text)) totals.set(text, (text ? countFound.get(match) : countAll.get())!.total as number);
  const total = totals.get(text)!;
  // Frequent words are found faster by scanning, rare ones by the index.
  const findRecords = () => (total > 1000 ? pages.frequent.all(text) : pages.rare.all(match));
  const records = text ? findRecords() : pages[query.get("orderBy") === "name" ? "name" : "plain"].all();
  // `result` carries the order of the list, while `data` is only for lookup by id.
  const body = JSON.stringify({
    data: { position: Object.fromEntries(records.map((record) => [record.id, record])) },
    result: records.map((record) => record.id),
    meta: { total, core: { languages: ["en", "ua", "ru"] } },
  });
  response.writeHead(200, { "Content-Type": "application/json", "Content-Length": Buffer.byteLength(body) }).end(body);
});
// Port 0 lets the system choose a free port, so the printed address is the only way to learn it.
server.listen(0, "127.0.0.1", () => console.log(`http://127.0.0.1:${(server.address() as AddressInfo).port}`));
