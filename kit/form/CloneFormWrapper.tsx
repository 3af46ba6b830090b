import type { ReactNode } from "react";
import { useForm, type FieldValues } from "react-hook-form";
import { FormWrapper } from "./FormWrapper.tsx";

type CloneFormWrapperProps = { isClone?: boolean; fields?: FieldValues; className?: string; children?: ReactNode };

function OwnForm({ fields, className, children }: CloneFormWrapperProps) {
  const methods = useForm({ defaultValues: fields });
  return (
    <FormWrapper methods={methods} className={className}>
      {children}
    </FormWrapper>
  );
}

/** The copy of a row that is dragged shows the same values without touching the page's form. */
export const CloneFormWrapper = ({ isClone = false, ...props }: CloneFormWrapperProps) =>
  isClone ? <OwnForm {...props} /> : props.children;
