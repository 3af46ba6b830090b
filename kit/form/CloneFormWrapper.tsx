import type { ReactNode } from "react";
import { useForm, useFormContext } from "react-hook-form";
import { FormWrapper } from "./FormWrapper.tsx";

type CloneFormWrapperProps = { isClone?: boolean; className?: string; children?: ReactNode };

function OwnForm({ className, children }: CloneFormWrapperProps) {
  const { getValues } = useFormContext();
  const methods = useForm({ defaultValues: getValues() });
  return (
    <FormWrapper methods={methods} className={className}>
      {children}
    </FormWrapper>
  );
}

/** Form context for the dragged copy of a row: the same values, separate from the page's form. */
export const CloneFormWrapper = ({ isClone = false, ...props }: CloneFormWrapperProps) =>
  isClone ? <OwnForm {...props} /> : props.children;
