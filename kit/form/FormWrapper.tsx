import { useEffect, useRef, type ComponentProps, type KeyboardEvent, type ReactNode } from "react";
import { FormProvider, type FieldValues, type UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { visitedNames } from "./changeMarks.ts";
import { Refusals } from "./Refusals.tsx";

type FormWrapperProps<V extends FieldValues, C, T extends FieldValues | undefined> = {
  methods: UseFormReturn<V, C, T>;
  children?: ReactNode;
  className?: string;
  formProps?: ComponentProps<"form">;
  /** Enter neither submits nor presses; sign-in and search forms let it. */
  disableEnterKey?: boolean;
};

/** Enter writes a new line in texts, also in editable elements that are no text areas; the parts of a date are none. */
const takesEnter = (element: HTMLElement) =>
  element.tagName === "TEXTAREA" || (element.isContentEditable && !element.closest(".MuiPickersInputBase-root"));

/** For controls that submit the form they stand in by themselves. */
export const leavesEnter = (element: Element) => !!element.closest("form[data-leaves-enter]");

function stopEnter(event: KeyboardEvent<HTMLFormElement>) {
  const target = event.target as HTMLElement;
  // menus and calendars of a field lie elsewhere in the page, though their keys arrive here too
  if (!event.currentTarget.contains(target)) return;
  if (/^(Numpad)?Enter$/.test(event.code) && !event.shiftKey && !takesEnter(target)) event.preventDefault();
}

/** Hands a form to all fields inside it. */
export function FormWrapper<V extends FieldValues, C, T extends FieldValues | undefined>(props: FormWrapperProps<V, C, T>) {
  const { children, className, formProps, disableEnterKey = true } = props;
  const methods = props.methods as unknown as UseFormReturn;
  const { i18n } = useTranslation("core");
  const form = useRef<HTMLFormElement>(null);

  useEffect(() => {
    // a schema may hold finished messages; where nothing is wrong, checking again shows nothing
    const names = visitedNames(methods);
    if (names.length) void methods.trigger(names);
  }, [i18n.language]);

  return (
    <FormProvider {...methods}>
      <form
        ref={form}
        noValidate
        className={className}
        onKeyDown={disableEnterKey ? stopEnter : undefined}
        data-leaves-enter={disableEnterKey || undefined}
        {...formProps}
      >
        {children}
        <Refusals form={form} />
      </form>
    </FormProvider>
  );
}
