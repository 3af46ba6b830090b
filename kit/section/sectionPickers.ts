import { recordPickers } from "../select/recordPickers.tsx";
import type { Section, SectionRecord } from "./section.ts";

/** Returns the page on which pickers without records offer to create one. */
export const creationPageOf = <T extends SectionRecord>({ url, title, commandPermissions, permissions, hasForm = true }: Section<T>) =>
  hasForm ? { url: `${url}/new`, title, permission: commandPermissions?.add ?? permissions.write } : undefined;

/** Creates the fields with which other features select records. The default field names follow the record's kind. */
export const sectionPickers = <T extends SectionRecord>(
  section: Section<T>,
  { one = section.record.kind, many = section.name }: { one?: string; many?: string } = {},
) => recordPickers({ texts: `${section.namespace}:components`, one, many, hooks: section.hooks, creationPage: creationPageOf(section) });
