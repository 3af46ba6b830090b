import { useEffect, useMemo, useRef, type ComponentProps, type ReactNode } from "react";
import { FormProvider, type FieldValues, type UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { afterPaint } from "#core/afterPaint.ts";
import { useMountEffect } from "#core/hooks/useChangeEffect.ts";
import { visitedNames } from "./changeMarks.ts";
import { withoutEnter } from "./enterKey.ts";
import { focusFirst } from "./focusFirst.ts";
import { Refusals } from "./Refusals.tsx";
import { DisabledWhileSubmitting } from "./StillWhileSent.tsx";

type FormWrapperProps<V extends FieldValues, C, T extends FieldValues | undefined> = {
  methods: UseFormReturn<V, C, T>;
  children?: ReactNode;
  className?: string;
  formProps?: ComponentProps<"form">;
  /** Enter in a field does not submit; sign-in and search forms let it. */
  disableEnterKey?: boolean;
  /** Somebody who opens it begins to write in the first field that must be filled, or else in the first of all. */
  startsWriting?: boolean;
  /** The form goes on after it was sent, with what was typed meanwhile. Any other takes nothing in as long as it is sent. */
  goesOn?: boolean;
};

/** Hands a form to all fields inside it. */
export function FormWrapper<V extends FieldValues, C, T extends FieldValues | undefined>(props: FormWrapperProps<V, C, T>) {
  const { children, className, formProps, disableEnterKey = true, goesOn = false, startsWriting = false } = props;
  const given = props.methods as unknown as UseFormReturn;
  // the library's state is another one with each drawing, the second of which follows at once: fields take useFormState
  const methods = useMemo(() => ({ ...given }), [given]);
  const { i18n } = useTranslation("core");
  const form = useRef<HTMLFormElement>(null);

  useEffect(() => {
    // a schema may hold finished messages; where nothing is wrong, checking again shows nothing
    const names = visitedNames(methods);
    if (names.length) void methods.trigger(names);
  }, [i18n.language, methods]);

  useMountEffect(() => {
    // the focus makes the browser lay the page out and draws the field anew: the form is seen first
    if (!startsWriting) return;
    void afterPaint().then(() => {
      focusFirst(form.current, ":required, [data-required]");
      focusFirst(form.current, "input:not([type=file]), textarea");
    });
  });

  return (
    <FormProvider {...methods}>
      <form ref={form} noValidate className={className} {...(disableEnterKey && withoutEnter)} {...formProps}>
        {children}
        <Refusals form={form} />
        {!goesOn && <DisabledWhileSubmitting form={form} />}
      </form>
    </FormProvider>
  );
}
