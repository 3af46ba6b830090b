import { declareRecord, text } from "#common/record.ts";
import type { Kind } from "./data/kind.ts";
import type { Store } from "./data/store.ts";
import type { Feature } from "./feature.ts";

/** The company's options, which features declare. Each is kept as text. */
export const setting = declareRecord("setting", { key: text({ required: true }), value: text() });

const found = (store: Store, key: string) => store.find(setting, "key = ?", key)[0];

/** An empty text where nothing was ever set. */
export const settingOf = (store: Store, key: string): string => found(store, key)?.value ?? "";

export function setSetting(store: Store, key: string, value: string): void {
  const known = found(store, key);
  if (known) store.update(setting, known.id, { value });
  else store.insert(setting, { key, value });
}

/** A setting whose field has a default holds that until somebody decides. */
export function settingKind(features: readonly Feature[]): Kind {
  const declared = features.flatMap((feature) => Object.entries(feature.settings ?? {}));
  const firsts = declared.flatMap(([key, { field }]) =>
    field.default === undefined
      ? []
      : [[key, (store: Store) => (found(store, key) ? undefined : { key, value: String(field.default) })] as const],
  );
  return { record: setting, indexes: [["key"]], firsts: Object.fromEntries(firsts) };
}
