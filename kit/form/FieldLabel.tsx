import type { ReactNode } from "react";

/** A label, with a red star where the field must be filled. */
export const FieldLabel = ({ children, required }: { children?: ReactNode; required?: boolean }) => (
  <>
    {children}
    {required && children && (
      <span aria-hidden className="ml-0.5 text-error">
        *
      </span>
    )}
  </>
);
