import { formResolver } from "#kit/form/formResolver.ts";
import { useForm, type DefaultValues, type Path } from "react-hook-form";
import type { GenericSchema } from "valibot";
import { isTrueString } from "#core/forms/values.ts";
import { useChangeEffect, useMountEffect } from "#core/hooks/useChangeEffect.ts";
import { pickChanges, setWithoutMark } from "#kit/form/changeMarks.ts";
import { useBothChanges, type Contested, type Side } from "#kit/form/useBothChanges.ts";
import { useUnsavedGuard } from "#kit/form/useUnsavedGuard.ts";
import { useSettings, type Settings } from "./store.ts";

type Values = Record<string, string | boolean>;
type SettingsFormOptions<V extends Values> = {
  /** Setting key of each field, in the order of the request. */
  keys: { [Name in keyof V]: string };
  /** Values of settings that are not set. A boolean also means that the stored text is converted to one. */
  empty: V;
  schema: GenericSchema<any, V>;
  /** Sends the values in a custom way. If it resolves with undefined, the request failed and the settings are reloaded. */
  save?: (values: V) => Promise<unknown>;
};

const read = (stored: Settings[string], empty: string | boolean) =>
  typeof empty === "boolean" ? isTrueString(String(stored ?? empty)) : String(stored ?? empty);

/**
 * Creates a form for company settings. It follows changes by others, except for fields that the user has edited: for these, the form asks
 * which version to keep. It cannot be saved before all settings are loaded, since missing ones would be stored as empty.
 */
export function useSettingsForm<V extends Values>({ keys, empty, schema, save }: SettingsFormOptions<V>) {
  const { data, status, isWhole, load, update } = useSettings();
  const names = Object.keys(keys) as (keyof V & string)[];
  const both = useBothChanges<V>();
  const methods = useForm<V, unknown, V>({
    mode: "all",
    defaultValues: empty as DefaultValues<V>,
    resolver: both.withContested(formResolver(schema)),
  });

  const holdsUnsaved = () => Object.keys(pickChanges(methods)).length > 0;
  const guard = useUnsavedGuard(methods, { holdsUnsaved });

  useMountEffect(() => void (status !== "loading" && load()));
  useChangeEffect(() => {
    if (isWhole) both.take(methods, Object.fromEntries(names.map((name) => [name, read(data?.[keys[name]], empty[name]!)])) as V);
  }, [data, isWhole]);

  async function saveAll(values: V) {
    const reply = await update(Object.fromEntries(names.map((name) => [keys[name], values[name]])));
    if (reply) await load();
    return reply;
  }
  const submit = methods.handleSubmit(async (values) => {
    const typed = methods.getValues();
    guard.updateBlockState(false);
    const before = both.base.current;
    // the user's own saved values are no changes by others
    both.base.current = { ...before, ...values };
    if (await (save ?? saveAll)(values)) {
      both.forget();
      both.base.current = { ...values };
      // what was typed meanwhile is a change to what has just been saved
      for (const name of names) if (methods.getValues(name as Path<V>) === typed[name]) setWithoutMark(methods, name, values[name]);
    } else {
      // must run before new values arrive, or the stored ones would seem to come from others
      both.base.current = before;
      await load();
    }
    guard.updateBlockState(holdsUnsaved());
  });
  return {
    methods,
    submit,
    status,
    canSave: isWhole,
    retry: !isWhole && status === "error" ? () => void load() : undefined,
    contested: both.contested,
    choose: (one: Contested, side: Side) => both.choose(methods, one, side),
  };
}
