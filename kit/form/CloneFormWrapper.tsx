import type { ReactNode } from "react";
import { useForm, useFormContext } from "react-hook-form";
import { FormWrapper } from "./FormWrapper.tsx";

type CloneFormWrapperProps = {
  /** Whether the fields belong to the copy of a row that is being dragged. */
  isClone?: boolean;
  className?: string;
  children?: ReactNode;
};

function OwnForm({ className, children }: CloneFormWrapperProps) {
  const { getValues } = useFormContext();
  const methods = useForm({ defaultValues: getValues() });
  return (
    <FormWrapper methods={methods} className={className}>
      {children}
    </FormWrapper>
  );
}

/** Gives the fields of a dragged copy their own form with the same values, so that they do not register in the page's form again. */
export const CloneFormWrapper = ({ isClone = false, ...props }: CloneFormWrapperProps) =>
  isClone ? <OwnForm {...props} /> : props.children;
