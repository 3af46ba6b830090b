import type { ReactNode } from "react";

/** Label with an asterisk for required fields. */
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
