import type { RecordDeclaration } from "#common/record.ts";
import { resource, type ResourceOptions } from "./resource.ts";

/** What is particular to a dictionary; its address and its rights carry its name. */
type DictionaryOptions = Partial<Omit<ResourceOptions, "record" | "orderBy">> & {
  /** By what the list can be sorted besides the name and the times. */
  sorts?: string[];
};

/** A kind of record from which a company chooses. Everybody sees what pickers show of it. */
export const dictionary = (key: string, record: RecordDeclaration, { sorts = [], ...options }: DictionaryOptions = {}) =>
  resource({
    path: `/${key}`,
    record,
    rights: { read: `${key}.module.read`, write: `${key}.module.write` },
    orderBy: ["name", "created_at", "updated_at", ...sorts],
    ...options,
  });
