/*
 * Puts column titles above the rows of a form's list while the list has rows, and renders its
 * children in either case.
 */
import type { ReactNode } from "react";
import { useWatch } from "react-hook-form";
import { FieldLabel } from "./FieldLabel.tsx";

type Heading = { label: ReactNode; className?: string; required?: boolean };

/** Column titles above a list in a form. Phones show the labels of each row instead. */
export function FieldArrayHeader({ name, settings, children }: { name: string; settings: readonly Heading[]; children?: ReactNode }) {
  // Reduces the rows to a boolean, so typing in a row does not re-render the titles. A missing
  // value counts as an empty list.
  const isFilled = useWatch({ name, compute: (rows: unknown) => Array.isArray(rows) && rows.length > 0 });
  return (
    <>
      {isFilled && (
        <div className="hidden items-end gap-2 text-xs text-muted sm:flex">
          {settings.map(({ label, className, required }, index) => (
            <div key={index} className={className}>
              <FieldLabel required={required}>{label}</FieldLabel>
            </div>
          ))}
        </div>
      )}
      {children}
    </>
  );
}
