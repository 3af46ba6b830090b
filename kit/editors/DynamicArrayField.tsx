import Alert, { type AlertColor } from "@mui/material/Alert";
import { useState, type ReactNode } from "react";
import { useFieldArray, useFormContext, type FieldValues, type UseFieldArrayReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { forgetRow } from "../form/changeMarks.ts";
import { useMergedList } from "../form/joinedLists.ts";
import { AddButton } from "./AddButton.tsx";
import { DynamicArrayRow, type RowContent } from "./DynamicArrayRow.tsx";

/** What changes the list; whoever removes a row by it has asked the user. */
type FormList = Omit<UseFieldArrayReturn<FieldValues, string, "rowId">, "remove"> & { remove: (index: number) => void };

type DynamicArrayFieldProps = {
  /** Dotted path of the list in the form. */
  name: string;
  /** Each new row begins as a copy of this. */
  defaultValue?: FieldValues;
  /** Draws the inputs of a row. Where it returns a memoized component, a change of one row leaves the others alone. */
  content: RowContent;
  top?: RowContent;
  additionalContent?: RowContent;
  emptyText?: string;
  emptyTextColor?: AlertColor;
  addText?: string;
  removeText?: string;
  removeButtonClasses?: string | ((row: { index: number }) => string);
  /** Draws what adds rows, in place of the button. */
  customButton?: (list: FormList) => ReactNode;
  onAdd?: () => void;
  onRemove?: () => void;
  /** No line between the rows, for those that are one line each. */
  disableBorder?: boolean;
  disablePadding?: boolean;
  fieldBoxClasses?: string;
  className?: string;
  status?: RequestStatus;
};

const texts = "core:components.dynamicArrayField";
/** Rows are parted by a line or, where one line is a row, only by a gap; on phones each row is a block. */
const parting = (hasLine: boolean, isDense: boolean) =>
  `border-line not-first:border-t not-first:mt-4 not-first:pt-4 ${hasLine ? "" : "sm:not-first:border-t-0 sm:not-first:pt-0"} ${isDense ? "sm:not-first:mt-2" : ""}`;

/** Edits a list inside a form, such as the contacts of a person: one row an entry, each with the inputs that the caller draws. */
export function DynamicArrayField(props: DynamicArrayFieldProps) {
  const { name, defaultValue = {}, content, top, additionalContent, emptyTextColor = "info", removeButtonClasses, customButton } = props;
  const { onAdd, onRemove, disableBorder = false, disablePadding = false, fieldBoxClasses = "", className = "", status } = props;
  const { t } = useTranslation("core");
  const form = useFormContext();
  // rows are told apart by an identity of their own: the records' ids stay with the records
  const list = useFieldArray({ name, keyName: "rowId" });
  useMergedList(name, list.append);
  const [removedCount, setRemovedCount] = useState(0);
  const isLoading = status === "loading";

  function remove(index: number) {
    list.remove(index);
    if (forgetRow(form, name, index)) setRemovedCount((count) => count + 1);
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
              <li key={rowId} className={`${parting(!disableBorder, disablePadding)} ${fieldBoxClasses}`}>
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
