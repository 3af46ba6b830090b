import type { Database } from "./database.ts";

/** Creates triggers; `triggers` maps names to the text after CREATE TRIGGER. Returns whether any has changed. */
export function syncTriggers(database: Database, triggers: Record<string, string>): boolean {
  const sqlOf = (name: string) => `CREATE TRIGGER "${name}" ${triggers[name]}`;
  const currentSql = (name: string) =>
    database.first<{ sql: string }>("SELECT sql FROM sqlite_schema WHERE type = 'trigger' AND name = ?", name)?.sql;
  const names = Object.keys(triggers);
  if (names.every((name) => currentSql(name) === sqlOf(name))) return false;
  for (const name of names) {
    database.exec(`DROP TRIGGER IF EXISTS "${name}"`);
    database.exec(sqlOf(name));
  }
  return true;
}
