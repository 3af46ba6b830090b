import { declareRecord, text } from "#common/record.ts";
import type { Kind } from "./data/kind.ts";
import type { Store } from "./data/store.ts";
import type { Feature } from "./feature.ts";

/** Company setting, declared by a feature and stored as text. */
export const setting = declareRecord("setting", { key: text({ required: true }), value: text() });

const findSetting = (store: Store, key: string) => store.find(setting, "key = ?", key)[0];

/** Returns the value of a setting, or an empty string. */
export const settingOf = (store: Store, key: string): string => findSetting(store, key)?.value ?? "";

export function setSetting(store: Store, key: string, value: string): void {
  const existing = findSetting(store, key);
  if (existing) store.update(setting, existing.id, { value });
  else store.insert(setting, { key, value });
}

/** Returns the kind of settings. The defaults of their fields are stored as default records. */
export function settingKind(features: readonly Feature[]): Kind {
  const declared = features.flatMap((feature) => Object.entries(feature.settings ?? {}));
  const defaults = declared.flatMap(([key, { field }]) =>
    field.default === undefined
      ? []
      : [[key, (store: Store) => (findSetting(store, key) ? undefined : { key, value: String(field.default) })] as const],
  );
  return { record: setting, indexes: [["key"]], defaultRecords: Object.fromEntries(defaults) };
}
