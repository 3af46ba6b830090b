import { recordPickers } from "../select/recordPickers.tsx";
import type { Dictionary, DictionaryEntry } from "./dictionary.ts";

/** The fields that other features choose a record with; the forms that hold them mostly call their members like this. */
export const dictionaryPickers = <T extends DictionaryEntry>(
  { key, record, hooks }: Dictionary<T>,
  { one = record.kind, many = key }: { one?: string; many?: string } = {},
) => recordPickers({ texts: `${key}:components`, one, many, hooks });
