import { useController } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useFieldErrorScroll } from "./useFieldErrorScroll.ts";

export type FieldOptions = {
  /** Dotted path into the form's values. */
  name: string;
  required?: boolean;
  /** Shows that the value differs from the one the form began with. */
  markDirty?: boolean;
};

/** Stores a value, or hands it to the caller, who stores it with `commit`. */
export type ChangeHandler<V> = (value: V, commit: () => void) => void;

/**
 * What all fields have in common: their place in the form, their error in the user's language, the mark of a change,
 * and the element that scrolls into view when the form finds it wrong.
 */
export function useField<V = string>({ name, required, markDirty = false }: FieldOptions, empty: V = "" as V) {
  const { t } = useTranslation("core");
  const { field, fieldState } = useController({ name, rules: required ? { required: true } : undefined });
  const scrollRef = useFieldErrorScroll<HTMLDivElement>(name);
  const { error, isDirty } = fieldState;

  return {
    field: { ...field, value: (field.value ?? empty) as V },
    scrollRef,
    isInvalid: !!error,
    isChanged: markDirty && isDirty && !error,
    /** Messages are translation keys, so they follow a change of the language. */
    message: error?.message ? t(error.message) : undefined,
    change: (value: V, onChange?: ChangeHandler<V>) => {
      const commit = () => field.onChange(value);
      if (onChange) onChange(value, commit);
      else commit();
    },
  };
}
