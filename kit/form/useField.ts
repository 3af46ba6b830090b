import { useCallback } from "react";
import { useController, type FieldError } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { differsAsText, useChangeRule, type ChangeRule } from "./changeMarks.ts";
import { useWrongScroll } from "./useFieldErrorScroll.ts";
import { contestedType, useFieldState } from "./useFieldState.ts";

export type FieldOptions = {
  /** Dotted path of the value. */
  name: string;
  required?: boolean;
  /** Highlights the field if its value has changed. */
  markDirty?: boolean;
  /** Whether the page scrolls to the field on an error. Defaults to true. */
  scrollToError?: boolean;
};

/** Receives a new value. Call `commit` to store it. */
export type ChangeHandler<V> = (value: V, commit: () => void) => void;

const textKey = /^[\w.-]+:\S+\.(\w+)$/;

/** Returns a function that translates a field's message. Translation keys follow the current language; other text is returned unchanged. */
export function useFieldMessage() {
  const { t } = useTranslation("core");
  function say({ message }: Partial<FieldError> = {}) {
    const [key, fault] = textKey.exec(message ?? "") ?? [];
    // Falls back to shared messages, if the feature has none for this field.
    return key ? t([key, `core:sections.faults.${fault}`]) : message;
  }
  return (error?: FieldError | FieldError[]) => (Array.isArray(error) ? error.map(say).filter(Boolean).join(" ") : say(error)) || undefined;
}

/**
 * Common behaviour of fields: value, translated error, dirty state, and the ref of the element to scroll to. `start` is stored if the form
 * has no value, unless it is null.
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
