import { useEffect, useMemo, useRef, type ComponentProps, type ReactNode } from "react";
import { FormProvider, type FieldValues, type UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { afterPaint } from "#core/afterPaint.ts";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { visitedNames } from "./dirtyState.ts";
import { withoutEnter } from "./enterKey.ts";
import { focusFirst } from "./focusFirst.ts";
import { InvalidSubmitFocus } from "./InvalidSubmitFocus.tsx";
import { DisabledWhileSubmitting } from "./DisabledWhileSubmitting.tsx";

type FormWrapperProps<V extends FieldValues, C, T extends FieldValues | undefined> = {
  methods: UseFormReturn<V, C, T>;
  children?: ReactNode;
  className?: string;
  formProps?: ComponentProps<"form">;
  /** Prevents submitting by Enter. Sign-in and search forms allow it. */
  disableEnterKey?: boolean;
  /** Focuses the first required field on mount or, if no field is required, the first one. */
  focusOnMount?: boolean;
  /** Keeps the form editable while submitting. By default, it is locked until the response. */
  staysEditable?: boolean;
};

/** Provides a form to its fields. */
export function FormWrapper<V extends FieldValues, C, T extends FieldValues | undefined>(props: FormWrapperProps<V, C, T>) {
  const { children, className, formProps, disableEnterKey = true, staysEditable = false, focusOnMount = false } = props;
  const formMethods = props.methods as unknown as UseFormReturn;
  // Memoized without the form state, which changes with each render. Fields subscribe with `useFormState`.
  const methods = useMemo(() => ({ ...formMethods }), [formMethods]);
  const { i18n } = useTranslation("core");
  const form = useRef<HTMLFormElement>(null);

  useEffect(() => {
    // Schemas can contain translated messages, so visible errors are validated again after a change of the language.
    const names = visitedNames(methods);
    if (names.length) void methods.trigger(names);
  }, [i18n.language, methods]);

  useMountEffect(() => {
    if (!focusOnMount) return;
    // Focusing forces a layout, so the form is painted first.
    void afterPaint().then(() => {
      focusFirst(form.current, ":required, [data-required]");
      // Does nothing if a field has the focus already.
      focusFirst(form.current, "input:not([type=file]), textarea");
    });
  });

  return (
    <FormProvider {...methods}>
      <form ref={form} noValidate className={className} {...(disableEnterKey && withoutEnter)} {...formProps}>
        {children}
        <InvalidSubmitFocus form={form} />
        {!staysEditable && <DisabledWhileSubmitting form={form} />}
      </form>
    </FormProvider>
  );
}
