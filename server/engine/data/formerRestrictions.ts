import { file } from "#common/records/file.ts";
import type { Database } from "./database.ts";
import type { Kinds } from "./kinds.ts";
import { linksOf } from "./links.ts";
import { quoted } from "./table.ts";
import { syncTriggers } from "./triggers.ts";

/**
 * Stores which text or person restricted a removed file, so that it stays inaccessible to the same users after its record is changed or
 * deleted.
 */
export function trackFormerRestrictions(database: Database, kinds: Kinds): void {
  for (const { record, embeddedFiles = [], subjectSql } of kinds.values())
    for (const [property, relation] of Object.entries(record.relations)) {
      if (relation.type !== "links" || relation.kind !== file.kind) continue;
      const isInText = embeddedFiles.includes(property);
      if (!isInText && !subjectSql) continue;
      const { table, from, to } = linksOf(record.kind, property, relation);
      const subject = `(SELECT ${subjectSql} FROM ${quoted(record.kind)} WHERE id = old.${from})`;
      const assignment = isInText ? `formerTextId = old.${from}` : `formerSubjectId = coalesce(${subject}, formerSubjectId)`;
      const update = `UPDATE ${quoted(file.kind)} SET ${assignment} WHERE id = old.${to}`;
      syncTriggers(database, { [`${record.kind}.${property}.letGo`]: `AFTER DELETE ON ${table} BEGIN ${update}; END` });
    }
}
