/*
 * Lays out an entry of an option list as an `li` with a drag handle, the caller's content and a
 * delete button. It draws both the row in the list and the copy under the pointer, with `isClone`
 * choosing the styles. In a sortable list, the refs in `dragProps` connect the row and its handle
 * to the dragging code.
 */
import { ReOrderDotsVertical20Regular } from "@fluentui/react-icons";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { RowDragProps } from "../list/MovableRows.tsx";
import { dragStyles } from "./dragStyles.ts";
import { DeleteButton, RowButton } from "./RowButton.tsx";

type DynamicOptionRowProps = {
  index: number;
  /** Copy that follows the pointer. */
  isClone?: boolean;
  isMovable?: boolean;
  isDeletable?: boolean;
  remove: (index: number) => void;
  removeButtonClassName?: string;
  moveButtonClassName?: string;
  className?: string;
  children?: ReactNode;
  /**
   * Absent for the copy and in lists without sorting. The handle then depends on `isMovable`
   * alone.
   */
  dragProps?: RowDragProps;
};

/** On phones, fields are stacked with their labels, and rows have dividers. */
const rowSpacing =
  "border-line not-first:mt-4 sm:not-first:mt-2 max-sm:not-first:has-[.MuiInputLabel-root]:border-t max-sm:not-first:has-[.MuiInputLabel-root]:pt-4";

/** Row with drag handle, content and delete button. */
export function DynamicOptionRow(props: DynamicOptionRowProps) {
  const { index, isClone = false, isMovable = false, isDeletable = false, remove, className = "", children, dragProps } = props;
  const { removeButtonClassName = "", moveButtonClassName = "" } = props;
  const { t } = useTranslation("core");
  // The copy's negative margin cancels its padding, so the frame grows outwards and the content
  // keeps its position. The copy also skips the spacing between rows.
  const stateClassName = isClone
    ? `${dragStyles.copy} -m-2 p-2`
    : `${rowSpacing} ${dragProps?.isPlaceholder ? dragStyles.placeholder : ""}`;
  return (
    <li ref={dragProps?.ref} className={`flex items-start gap-1 sm:gap-2 ${stateClassName} ${className}`}>
      {/* Fixed rows have a hidden handle, because otherwise the whole row would be draggable. */}
      {(isMovable || dragProps) && (
        <RowButton
          ref={dragProps?.handleRef}
          isHandle
          label={t("core:components.actionsMenu.buttons.drag")}
          className={`cursor-grab max-sm:-ml-1.5 ${isMovable ? "" : "hidden!"} ${moveButtonClassName}`}
        >
          <ReOrderDotsVertical20Regular />
        </RowButton>
      )}
      <div className="min-w-0 flex-1">{children}</div>
      {isDeletable && <DeleteButton className={`max-sm:-mr-1.5 ${removeButtonClassName}`} onDelete={() => remove(index)} />}
    </li>
  );
}
