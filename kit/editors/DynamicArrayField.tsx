import Alert, { type AlertColor } from "@mui/material/Alert";
import { useState, type ReactNode } from "react";
import { useFieldArray, useFormContext, type FieldValues, type UseFieldArrayReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { trackRemovedRow } from "../form/dirtyState.ts";
import { useMergedList } from "../form/mergedLists.ts";
import { AddButton } from "./AddButton.tsx";
import { DynamicArrayRow, type RowContent } from "./DynamicArrayRow.tsx";

/** Operations on the list. `remove` does not ask for confirmation. */
type FormList = Omit<UseFieldArrayReturn<FieldValues, string, "rowId">, "remove"> & { remove: (index: number) => void };

type DynamicArrayFieldProps = {
  /** Dotted path of the list. */
  name: string;
  /** Initial values of new rows. */
  defaultValue?: FieldValues;
  /** Renders the fields of a row. Return a memoized component to re-render only changed rows. */
  content: RowContent;
  /** Rendered above the fields of a row. */
  top?: RowContent;
  /** Rendered below the fields of a row. */
  additionalContent?: RowContent;
  emptyText?: string;
  emptyTextColor?: AlertColor;
  addText?: string;
  removeText?: string;
  removeButtonClasses?: string | ((row: { index: number }) => string);
  /** Replaces the add button. */
  customButton?: (list: FormList) => ReactNode;
  onAdd?: () => void;
  onRemove?: () => void;
  /** Hides the dividers between single-line rows. */
  disableBorder?: boolean;
  disablePadding?: boolean;
  fieldBoxClasses?: string;
  className?: string;
  status?: RequestStatus;
};

const texts = "core:components.dynamicArrayField";
/** Phones always separate rows by a divider, because single-line rows become blocks there. */
const separatorClasses = ({ disableBorder, disablePadding }: { disableBorder: boolean; disablePadding: boolean }) =>
  `border-line not-first:border-t not-first:mt-4 not-first:pt-4 ${disableBorder ? "sm:not-first:border-t-0 sm:not-first:pt-0" : ""} ${disablePadding ? "sm:not-first:mt-2" : ""}`;

/** Field for a list in a form, such as a person's contacts, with one row per entry. */
export function DynamicArrayField(props: DynamicArrayFieldProps) {
  const { name, defaultValue = {}, content, top, additionalContent, emptyTextColor = "info", removeButtonClasses, customButton } = props;
  const { onAdd, onRemove, disableBorder = false, disablePadding = false, fieldBoxClasses = "", className = "", status } = props;
  const { t } = useTranslation("core");
  const form = useFormContext();
  // Without a separate key, the form would replace the records' `id`.
  const list = useFieldArray({ name, keyName: "rowId" });
  useMergedList(name, list.append);
  const [removedCount, setRemovedCount] = useState(0);
  const isLoading = status === "loading";

  function remove(index: number) {
    list.remove(index);
    const wasSaved = trackRemovedRow(form, name, index);
    if (wasSaved) setRemovedCount((count) => count + 1);
    onRemove?.();
  }
  function add() {
    list.append(defaultValue);
    onAdd?.();
  }
  return (
    <div className={`relative ${className}`}>
      <div inert={isLoading} className="flex flex-col gap-4">
        {list.fields.length ? (
          <ul>
            {list.fields.map(({ rowId }, index) => (
              <li key={rowId} className={`${separatorClasses({ disableBorder, disablePadding })} ${fieldBoxClasses}`}>
                {top?.({ index })}
                <DynamicArrayRow
                  {...{ index, content, additionalContent }}
                  removeText={props.removeText ?? t(`${texts}.tooltip.delete`)}
                  removeButtonClassName={typeof removeButtonClasses === "function" ? removeButtonClasses({ index }) : removeButtonClasses}
                  className={disablePadding ? "sm:gap-2" : ""}
                  onRemove={remove}
                />
              </li>
            ))}
          </ul>
        ) : (
          <Alert severity={emptyTextColor} data-wrong={emptyTextColor === "error" || undefined}>
            {props.emptyText ?? t(`${texts}.informText.noData`)}
          </Alert>
        )}
        {removedCount > 0 && (
          <p className="-my-1.5 flex items-center gap-3 text-xs text-error before:flex-1 before:border-t before:border-line">
            {t(`${texts}.informText.removed`)} : {removedCount}
          </p>
        )}
        {customButton ? (
          customButton({ ...list, remove })
        ) : (
          <AddButton onClick={add}>{props.addText ?? t(`${texts}.buttonLabel.add`)}</AddButton>
        )}
      </div>
      {isLoading && <div className="absolute inset-0 z-10 bg-veil" />}
    </div>
  );
}
