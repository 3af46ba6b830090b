import Button from "@mui/material/Button";
import type { ChangeEventHandler, ReactNode } from "react";
import type { FieldValues, SubmitHandler, UseFormReturn } from "react-hook-form";
import type { RequestStatus } from "#core/requests/errors.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { preventBlur } from "../AuthFormFrame.tsx";

/** Props that every sign-in form receives from its page. */
export type AuthFormProps<Values> = { status: RequestStatus; className?: string; onSubmit: (values: Values) => unknown };

type Props<V extends FieldValues, T extends FieldValues> = AuthFormProps<T> & {
  methods: UseFormReturn<V, unknown, T>;
  /** Label of the submit button. */
  submitLabel: string;
  disabled?: boolean;
  onChange?: ChangeEventHandler<HTMLFormElement>;
  children: ReactNode;
};

/** Negative margins, because the clickable area of a switch is higher than the visible switch. */
const tightSwitches = "[&_.MuiFormControlLabel-root]:-mt-1.5 [&_.MuiFormControlLabel-root:last-child]:-mb-1.5";

/** Renders the fields of a sign-in page above the submit button. */
export function AuthForm<V extends FieldValues, T extends FieldValues>(props: Props<V, T>) {
  const { methods, status, className = "", submitLabel, disabled, onChange, onSubmit, children } = props;
  return (
    <FormWrapper
      methods={methods}
      disableEnterKey={false}
      focusOnMount
      className={`flex flex-col gap-4 ${tightSwitches} ${className}`}
      formProps={{ onChange, onSubmit: methods.handleSubmit(onSubmit as SubmitHandler<T>) }}
    >
      {children}
      <Button
        type="submit"
        variant="contained"
        size="large"
        fullWidth
        onMouseDown={preventBlur}
        disabled={disabled}
        loading={status === "loading"}
      >
        {submitLabel}
      </Button>
    </FormWrapper>
  );
}
