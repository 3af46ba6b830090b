import { file } from "#common/records/file.ts";
import type { Database } from "./database.ts";
import type { Kinds } from "./kinds.ts";
import { linksOf } from "./links.ts";
import { quoted } from "./table.ts";
import { keepTriggers } from "./triggers.ts";

/** A picture that is taken out of a text, or whose text is deleted, goes on being a matter of those who could read it. */
export function keepFormerTexts(database: Database, kinds: Kinds): void {
  for (const { record, shows = [] } of kinds.values())
    for (const member of shows) {
      const relation = record.relations[member];
      if (relation?.type !== "links") continue;
      const { table, from, to } = linksOf(record.kind, member, relation);
      const keep = `UPDATE ${quoted(file.kind)} SET formerTextId = old.${from} WHERE id = old.${to}`;
      keepTriggers(database, { [`${record.kind}.${member}.letGo`]: `AFTER DELETE ON ${table} BEGIN ${keep}; END` });
    }
}
