import { recordPickers } from "../select/recordPickers.tsx";
import type { Section, SectionRecord } from "./section.ts";

/** Creates the fields with which other features select records. The default field names follow the record's kind. */
export const sectionPickers = <T extends SectionRecord>(
  { name, words, record, hooks, address, title, keys, permissions, hasForm = true }: Section<T>,
  { one = record.kind, many = name }: { one?: string; many?: string } = {},
) => {
  const recordsPlace = hasForm ? { address: `${address}/new`, title, permission: keys?.add ?? permissions.write } : undefined;
  return recordPickers({ texts: `${words}:components`, one, many, hooks, recordsPlace });
};
