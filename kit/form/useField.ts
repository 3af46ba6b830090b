import { useCallback } from "react";
import { useController, type FieldError } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { differsAsText, useChangeRule, type ChangeRule } from "./changeMarks.ts";
import { useWrongScroll } from "./useFieldErrorScroll.ts";
import { contestedType, useFieldState } from "./useFieldState.ts";

export type FieldOptions = {
  /** Dotted path into the form's values. */
  name: string;
  required?: boolean;
  /** Shows that the value differs from the one the form began with. */
  markDirty?: boolean;
  /** Whether the page moves to the field when the form finds it wrong; true unless said otherwise. */
  scrollToError?: boolean;
};

/** Stores a value, or hands it to the caller, who stores it with `commit`. */
export type ChangeHandler<V> = (value: V, commit: () => void) => void;

const textKey = /^[\w.-]+:\S+\.(\w+)$/;

/** What the form says about a field. Keys of texts follow a change of the language; a finished text stands as it is. */
export function useFieldMessage() {
  const { t } = useTranslation("core");
  function say({ message }: Partial<FieldError> = {}) {
    const [key, fault] = textKey.exec(message ?? "") ?? [];
    // a feature need not have words of its own for each fault of each field
    return key ? t([key, `core:sections.faults.${fault}`]) : message;
  }
  return (error?: FieldError | FieldError[]) => (Array.isArray(error) ? error.map(say).filter(Boolean).join(" ") : say(error)) || undefined;
}

/**
 * What all fields have in common: their place in the form, their error in the user's language, the mark of a change,
 * and the element that scrolls into view when the form finds it wrong. `start` is written where the form has no value
 * yet, unless it is null.
 */
export function useField<V = string>(options: FieldOptions, start: V = "" as V, differs: ChangeRule = differsAsText) {
  const { name, required, markDirty = false, scrollToError = true } = options;
  const { field } = useController({ name, defaultValue: start ?? undefined, rules: required ? { required: true } : undefined });
  const say = useFieldMessage();
  useChangeRule(name, differs);
  const { error, isDirty } = useFieldState(name);
  const isContested = error?.type === contestedType;
  const isInvalid = !!error && !isContested;
  const { onChange: store } = field;
  const change = useCallback(
    (value: V, onChange?: ChangeHandler<V>) => {
      const commit = () => store(value);
      if (onChange) onChange(value, commit);
      else commit();
    },
    [store],
  );
  const scrollRef = useWrongScroll<HTMLDivElement>(isInvalid && scrollToError, isContested ? name : undefined);

  return {
    field: { ...field, value: (field.value ?? start) as V },
    scrollRef,
    isInvalid,
    isChanged: markDirty && isDirty && !isInvalid,
    message: say(error),
    change,
  };
}
