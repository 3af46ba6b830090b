import { valibotResolver } from "@hookform/resolvers/valibot";
import { get, set, type Field, type FieldErrors, type FieldValues, type Resolver } from "react-hook-form";
import type { GenericSchema } from "valibot";
import { isUnreadable } from "./day.ts";

const message = "core:sections.faults.invalid";

/**
 * Adds to the rules of a form that no date on the page is left half typed. Few rules ask for that by themselves: a day that
 * cannot be read would be sent as none.
 */
export const withCompleteDates =
  <V extends FieldValues, C, O>(judge: Resolver<V, C, O>): Resolver<V, C, O> =>
  async (values, context, options) => {
    const result = await judge(values, context, options);
    const errors: FieldErrors = { ...result.errors };
    let isWhole = true;
    for (const name of options.names ?? []) {
      // a field that is not shown any more cannot be mended
      const field: Field["_f"] | undefined = get(options.fields, name);
      if (!field?.mount || get(errors, name) || !isUnreadable(get(values, name))) continue;
      set(errors, name, { type: "date", message, ref: field.ref });
      isWhole = false;
    }
    return isWhole ? result : { values: {}, errors: errors as FieldErrors<V> };
  };

/** How forms are judged by a schema. */
export const formResolver = <I extends FieldValues, O>(schema: GenericSchema<I, O>): Resolver<I, unknown, O> =>
  withCompleteDates(valibotResolver(schema as never) as unknown as Resolver<I, unknown, O>);
