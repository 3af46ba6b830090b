import { recordPickers } from "../select/recordPickers.tsx";
import type { Section, SectionRecord } from "./section.ts";

/** Creates the fields with which other features select records. The default field names follow the record's kind. */
export const sectionPickers = <T extends SectionRecord>(
  { name, namespace, record, hooks, url, title, commandPermissions, permissions, hasForm = true }: Section<T>,
  { one = record.kind, many = name }: { one?: string; many?: string } = {},
) => {
  const creationPage = hasForm ? { url: `${url}/new`, title, permission: commandPermissions?.add ?? permissions.write } : undefined;
  return recordPickers({ texts: `${namespace}:components`, one, many, hooks, creationPage });
};
