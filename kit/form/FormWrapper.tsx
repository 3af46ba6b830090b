import type { ComponentProps, KeyboardEvent, ReactNode } from "react";
import { FormProvider, type FieldValues, type UseFormReturn } from "react-hook-form";

type FormWrapperProps<V extends FieldValues, C, T extends FieldValues | undefined> = {
  methods: UseFormReturn<V, C, T>;
  children?: ReactNode;
  className?: string;
  formProps?: ComponentProps<"form">;
  /** Enter neither submits nor presses; sign-in and search forms let it. */
  disableEnterKey?: boolean;
};

/** Enter writes a new line in texts, also in editable elements that are no text areas. */
const takesEnter = (element: HTMLElement) => element.tagName === "TEXTAREA" || element.isContentEditable;

function stopEnter(event: KeyboardEvent<HTMLFormElement>) {
  const target = event.target as HTMLElement;
  // menus and calendars of a field lie elsewhere in the page, though their keys arrive here too
  if (!event.currentTarget.contains(target)) return;
  if (/^(Numpad)?Enter$/.test(event.code) && !event.shiftKey && !takesEnter(target)) event.preventDefault();
}

/** Hands a form to all fields inside it. */
export function FormWrapper<V extends FieldValues, C, T extends FieldValues | undefined>(props: FormWrapperProps<V, C, T>) {
  const { methods, children, className, formProps, disableEnterKey = true } = props;
  return (
    <FormProvider {...(methods as unknown as UseFormReturn)}>
      <form noValidate className={className} onKeyDown={disableEnterKey ? stopEnter : undefined} {...formProps}>
        {children}
      </form>
    </FormProvider>
  );
}
