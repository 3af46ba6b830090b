import { useCallback } from "react";
import { useController, type FieldError } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { differsAsText, useChangeRule, type ChangeRule } from "./dirtyState.ts";
import { useErrorScroll } from "./useFieldErrorScroll.ts";
import { conflictErrorType, useFieldState } from "./useFieldState.ts";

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

/** Matches translation keys such as "positions:components.forms.validation.name.max", with the error code "max" at the end. */
const textKey = /^[\w.-]+:\S+\.(\w+)$/;

/** Returns a function that translates a field's message. Translation keys follow the current language; other text is returned unchanged. */
export function useFieldMessage() {
  const { t } = useTranslation("core");
  function translateMessage({ message }: Partial<FieldError> = {}) {
    const [key, errorCode] = textKey.exec(message ?? "") ?? [];
    // Falls back to shared messages, if the feature has none for this field.
    return key ? t([key, `core:sections.faults.${errorCode}`]) : message;
  }
  return (error?: FieldError | FieldError[]) =>
    (Array.isArray(error) ? error.map(translateMessage).filter(Boolean).join(" ") : translateMessage(error)) || undefined;
}

/**
 * Common behaviour of fields: value, translated error, dirty state, and the ref of the element to scroll to. If the form has no value for the
 * field, `defaultValue` is displayed and, unless it is null, also stored in the form.
 */
export function useField<V = string>(options: FieldOptions, defaultValue: V = "" as V, differs: ChangeRule = differsAsText) {
  const { name, required, markDirty = false, scrollToError = true } = options;
  const { field } = useController({ name, defaultValue: defaultValue ?? undefined, rules: required ? { required: true } : undefined });
  const messageOf = useFieldMessage();
  useChangeRule(name, differs);
  const { error, isDirty } = useFieldState(name);
  const hasConflict = error?.type === conflictErrorType;
  const isInvalid = !!error && !hasConflict;
  const { onChange: store } = field;
  const change = useCallback(
    (value: V, onChange?: ChangeHandler<V>) => {
      const commit = () => store(value);
      if (onChange) onChange(value, commit);
      else commit();
    },
    [store],
  );
  const scrollRef = useErrorScroll<HTMLDivElement>(isInvalid && scrollToError, hasConflict ? name : undefined);

  return {
    field: { ...field, value: (field.value ?? defaultValue) as V },
    scrollRef,
    isInvalid,
    isChanged: markDirty && isDirty && !isInvalid,
    message: messageOf(error),
    change,
  };
}
