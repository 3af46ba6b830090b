import type { Field } from "#common/record.ts";
import type { entityHooks } from "#core/entity/hooks.ts";
import type { useCan } from "#core/session/useAuth.ts";

export type DictionaryEntry = { id: string; name?: string | null; note?: string | null };

export type RecordCommand = "edit" | "copy" | "delete";

/**
 * What the screens of a dictionary need to know of it. Its texts, its address and its rights carry its key:
 * "positions:pages.list…", "/positions", "positions.module.write".
 */
export type Dictionary<T extends DictionaryEntry = DictionaryEntry> = {
  key: string;
  /** One record, as the names of its texts have it: "addPosition". */
  one: string;
  /** Several: "backToPositions". */
  many: string;
  /** The fields of its records, with the limits that the forms keep. */
  record: { fields: Record<string, Field> };
  hooks: ReturnType<typeof entityHooks<T>>;
  /** The fields of the sort menu; a dictionary whose rows are dragged has none. */
  sorting?: ("name" | "created_at" | "updated_at")[];
  /** What may be done with a record, where the right to write alone does not tell. */
  allows?: (command: RecordCommand, record: T, can: ReturnType<typeof useCan>) => boolean;
  /** The list is loaded again after a record was changed, and not only after one was added. */
  reloads?: boolean;
};

export const addressOf = ({ key }: Pick<Dictionary, "key">) => `/${key}`;
export const writeRight = ({ key }: Pick<Dictionary, "key">) => `${key}.module.write`;
