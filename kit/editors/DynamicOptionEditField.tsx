import Alert from "@mui/material/Alert";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { RowDragProps } from "../list/MovableRows.tsx";
import { AddButton } from "./AddButton.tsx";
import { DynamicOptionRow } from "./DynamicOptionRow.tsx";
import { EditorRows, type EditorEntry } from "./EditorRows.tsx";

type ClassesOf = string | ((index: number) => string);

type DynamicOptionEditFieldProps<T> = {
  fields: T[];
  /** Renders the fields of a row. Wrap them in `CloneFormWrapper`. */
  content: (field: T, index: number, isClone: boolean) => ReactNode;
  /** Renders the column titles. */
  label?: () => ReactNode;
  onMove: (from: number, to: number) => void;
  onRemove: (index: number) => void;
  onAppend: () => void;
  onDragStart?: () => void;
  movable?: boolean;
  deletable?: boolean;
  /** Checks whether an entry can be moved. By default, all can. */
  handleItemMovable?: (field: T) => boolean;
  /** Checks whether an entry can be deleted. By default, all can. */
  handleItemDeletable?: (field: T) => boolean;
  /** Text above the list while it is empty, or always with `alwaysShowAlert`. */
  alert?: ReactNode;
  alwaysShowAlert?: boolean;
  isError?: boolean;
  addButtonText?: string;
  addButtonDisabled?: boolean;
  removeButtonClasses?: ClassesOf;
  moveButtonClasses?: ClassesOf;
  contentWrapperClassNameByField?: (field: T, index: number) => string;
  dragOverlayClassName?: string;
};

const texts = "core:components.dynamicOptionEditField";
/** Indentation of content next to a drag handle. */
const handleIndent = "pl-7.5 sm:pl-10";
const classesOf = (classes: ClassesOf | undefined, index: number) => (typeof classes === "function" ? classes(index) : classes);

/** Editor for a list of short entries, such as a question's options. The caller manages the list. */
export function DynamicOptionEditField<T extends EditorEntry>(props: DynamicOptionEditFieldProps<T>) {
  const { fields, content, label, onMove, onRemove, onAppend, onDragStart, movable = false, deletable = true } = props;
  const { alert, alwaysShowAlert = false, isError = false, addButtonText, addButtonDisabled = false } = props;
  const { t } = useTranslation("core");
  const canMove = movable && fields.length > 1;

  function renderRow(field: T, index: number, dragProps?: RowDragProps | "preview") {
    const isClone = dragProps === "preview";
    const isMovable = isClone || (canMove && (props.handleItemMovable?.(field) ?? true));
    return (
      <DynamicOptionRow
        key={field.id}
        {...{ index, isClone, isMovable }}
        dragProps={isClone ? undefined : dragProps}
        isDeletable={deletable && (isClone || (props.handleItemDeletable?.(field) ?? true))}
        remove={onRemove}
        removeButtonClassName={classesOf(props.removeButtonClasses, index)}
        moveButtonClassName={classesOf(props.moveButtonClasses, index)}
        className={`${canMove && !isMovable ? handleIndent : ""} ${props.contentWrapperClassNameByField?.(field, index) ?? ""}`}
      >
        {content(field, index, isClone)}
      </DynamicOptionRow>
    );
  }
  return (
    <div data-wrong={isError || undefined} className="flex flex-col gap-3">
      {(!fields.length || alwaysShowAlert) && <Alert severity={isError ? "error" : "info"}>{alert ?? t(`${texts}.alert.default`)}</Alert>}
      {fields.length > 0 && (
        <div className="flex flex-col gap-1">
          {label && <div className={canMove ? handleIndent : ""}>{label()}</div>}
          <EditorRows
            {...{ fields, onMove, onDragStart }}
            isMovable={movable}
            copyClassName={props.dragOverlayClassName}
            renderRow={renderRow}
          />
        </div>
      )}
      <AddButton disabled={addButtonDisabled} onClick={onAppend}>
        {addButtonText ?? t(`${texts}.buttons.addOption`)}
      </AddButton>
    </div>
  );
}
