import { formResolver } from "#kit/form/formResolver.ts";
import { useForm, type DefaultValues, type Path } from "react-hook-form";
import type { GenericSchema } from "valibot";
import { isTrueString } from "#core/forms/values.ts";
import { useEffectOn, useMountEffect } from "#core/hooks/useEffectOn.ts";
import { pickChanges, setDerivedValue } from "#kit/form/dirtyState.ts";
import { useRecordMerging, type Conflict, type Side } from "#kit/form/useRecordMerging.ts";
import { useUnsavedGuard } from "#kit/form/useUnsavedGuard.ts";
import { useSettings, type Settings } from "./store.ts";

type Values = Record<string, string | boolean>;
type SettingsFormOptions<V extends Values> = {
  /** Setting key of each field. Settings are sent in this order. */
  keys: { [Name in keyof V]: string };
  /** Values of settings that are not set. If the value is a boolean, the stored text is converted to a boolean, too. */
  empty: V;
  schema: GenericSchema<any, V>;
  /** Sends the values in a custom way. If it resolves with undefined, the request failed and the settings are reloaded. */
  save?: (values: V) => Promise<unknown>;
};

const toFormValue = (stored: Settings[string], empty: string | boolean) =>
  typeof empty === "boolean" ? isTrueString(String(stored ?? empty)) : String(stored ?? empty);

/**
 * Creates a form for company settings. Changes by other users are applied to fields that the user has not edited; for edited fields, the
 * user selects which version to keep. The form cannot be saved before all settings are loaded, since missing ones would be stored as empty.
 */
export function useSettingsForm<V extends Values>({ keys, empty, schema, save }: SettingsFormOptions<V>) {
  const { data, status, isComplete, load, update } = useSettings();
  const names = Object.keys(keys) as (keyof V & string)[];
  const merging = useRecordMerging<V>();
  const methods = useForm<V, unknown, V>({
    mode: "all",
    defaultValues: empty as DefaultValues<V>,
    resolver: merging.withConflictRule(formResolver(schema)),
  });

  const hasUnsavedChanges = () => Object.keys(pickChanges(methods)).length > 0;
  const guard = useUnsavedGuard(methods, { hasUnsavedChanges });

  useMountEffect(() => void (status !== "loading" && load()));
  useEffectOn(() => {
    if (isComplete)
      merging.mergeRecord(methods, Object.fromEntries(names.map((name) => [name, toFormValue(data?.[keys[name]], empty[name]!)])) as V);
  }, [data, isComplete]);

  async function saveChanges(changes: Partial<V>) {
    const response = await update(Object.fromEntries(Object.entries(changes).map(([name, value]) => [keys[name]!, value])));
    if (response) await load();
    return response;
  }
  const submit = methods.handleSubmit(async (values) => {
    const submitted = methods.getValues();
    // unchanged values are not sent, because they can be outdated
    const changedNames = names.filter((name) => name in pickChanges(methods));
    const changes = Object.fromEntries(changedNames.map((name) => [name, values[name]])) as Partial<V>;
    guard.updateBlockState(false);
    const before = merging.base.current;
    // the values that are being saved must not count as changes by others when they are loaded
    const newBase = { ...before, ...changes };
    merging.base.current = newBase;
    if (await (save ? save(values) : saveChanges(changes))) {
      merging.reset();
      merging.base.current = newBase;
      // fields that were edited during the request stay marked as changed
      const isUnedited = (name: keyof V) => methods.getValues(name as Path<V>) === submitted[name];
      for (const name of changedNames.filter(isUnedited)) setDerivedValue(methods, name, values[name]);
    } else {
      // must run before the settings are loaded, or their values would count as changes by others
      merging.base.current = before;
      await load();
    }
    guard.updateBlockState(hasUnsavedChanges());
  });
  return {
    methods,
    submit,
    status,
    canSave: isComplete,
    retry: !isComplete && status === "error" ? () => void load() : undefined,
    conflicts: merging.conflicts,
    selectSide: (conflict: Conflict, side: Side) => merging.selectSide(methods, conflict, side),
  };
}
