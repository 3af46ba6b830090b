import { valibotResolver } from "@hookform/resolvers/valibot";
import { get, set, type Field, type FieldErrors, type FieldValues, type Resolver } from "react-hook-form";
import type { GenericSchema } from "valibot";
import { isInvalidDate } from "./day.ts";

const message = "core:sections.faults.invalid";

/** Adds the rule that dates must be complete. Otherwise, an incomplete date would be sent as empty. */
export const withCompleteDates =
  <V extends FieldValues, C, O>(resolver: Resolver<V, C, O>): Resolver<V, C, O> =>
  async (values, context, options) => {
    const result = await resolver(values, context, options);
    const errors: FieldErrors = { ...result.errors };
    let isValid = true;
    for (const name of options.names ?? []) {
      const field: Field["_f"] | undefined = get(options.fields, name);
      const hasError = !!get(errors, name);
      // Hidden fields are not checked, because the user could not correct them.
      if (!field?.mount || hasError || !isInvalidDate(get(values, name))) continue;
      set(errors, name, { type: "date", message, ref: field.ref });
      isValid = false;
    }
    return isValid ? result : { values: {}, errors: errors as FieldErrors<V> };
  };

/** Returns the form's resolver for a schema. */
export const formResolver = <I extends FieldValues, O>(schema: GenericSchema<I, O>): Resolver<I, unknown, O> =>
  withCompleteDates(valibotResolver(schema as never) as unknown as Resolver<I, unknown, O>);
