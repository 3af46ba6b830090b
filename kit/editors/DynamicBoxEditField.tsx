import Alert, { type AlertColor } from "@mui/material/Alert";
import type { ButtonProps } from "@mui/material/Button";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { AddButton } from "./AddButton.tsx";
import { DynamicBoxEditItem, type BoxContent } from "./DynamicBoxEditItem.tsx";
import { EditorRows, type EditorEntry } from "./EditorRows.tsx";

type DynamicBoxEditFieldProps<T> = {
  /** Dotted path of the list. With it, cards open if their fields contain an error. */
  name?: string;
  fields: T[];
  /** Renders the fields of a card. Wrap them in `CloneFormWrapper`, and pass a stable function to avoid re-rendering unchanged cards. */
  content: BoxContent<T>;
  title?: (field: T, index: number) => ReactNode;
  onMove: (from: number, to: number) => void;
  onRemove: (index: number) => void;
  onAppend?: () => void;
  alert?: ReactNode;
  showAlert?: boolean;
  alertColor?: AlertColor;
  addButtonText?: string;
  addButtonDisabled?: boolean;
  addButtonProps?: Pick<ButtonProps, "variant" | "className"> & { disableDefaultStyles?: boolean };
  showAddButton?: boolean;
  /** Separates the add button from cards that end with a similar button. */
  hasAddButtonDivider?: boolean;
  /** Replaces the add button. */
  customButton?: () => ReactNode;
  /** Shows a header with title and tools on each card. */
  showTitleBlock?: boolean;
  additionalItemButtons?: ReactNode;
  /** Disables moving, deleting and adding entries. `showAddButton` allows adding nevertheless. */
  disableFieldOperations?: boolean;
  /** Removes the drag handles from the tab order. */
  disableTabIndexes?: boolean;
  /** Whether the cards are open initially. Defaults to true. */
  defaultOpenFields?: boolean;
};

/** Number of entries from which only those near the viewport render. */
const lazyThreshold = 20;
const texts = "core:components.dynamicBoxEditField";
/** Card background, which is omitted inside another card. */
const frame =
  "rounded-lg border border-line bg-surface [--box-pad:16px] sm:[--box-pad:20px] " +
  "[.CardBox_&]:rounded-none [.CardBox_&]:border-0 [.CardBox_&]:bg-transparent [.CardBox_&]:[--box-pad:0px]";

/** Editor for a list of larger entries, such as survey questions, with one card per entry. The caller manages the list. */
export function DynamicBoxEditField<T extends EditorEntry>(props: DynamicBoxEditFieldProps<T>) {
  const { name, fields, content, title, onMove, onRemove, showAlert = true, alertColor = "info", showTitleBlock = true } = props;
  const {
    disableFieldOperations = false,
    showAddButton = !disableFieldOperations,
    customButton,
    additionalItemButtons,
    disableTabIndexes,
    hasAddButtonDivider = false,
  } = props;
  const { variant, className, disableDefaultStyles } = props.addButtonProps ?? {};
  const { t } = useTranslation("core");
  return (
    <div className={frame}>
      {showAlert && (
        <Alert severity={alertColor} data-wrong={alertColor === "error" || undefined} className="mx-(--box-pad) mt-(--box-pad)">
          {props.alert ?? t(`${texts}.alert.default`)}
        </Alert>
      )}
      {fields.length > 0 && (
        <EditorRows
          {...{ fields, onMove }}
          isMovable={showTitleBlock && !disableFieldOperations}
          renderRow={(field, index, dragProps) => {
            const isClone = dragProps === "preview";
            return (
              <DynamicBoxEditItem
                key={field.id}
                {...{ field, index, content, showTitleBlock, additionalItemButtons, disableTabIndexes, disableFieldOperations, isClone }}
                path={name && `${name}.${index}`}
                title={title ? title(field, index) : `${index + 1} Field`}
                move={onMove}
                remove={onRemove}
                isLazy={!!name && fields.length > lazyThreshold}
                isLast={index === fields.length - 1}
                isAlone={fields.length === 1}
                {...(isClone ? undefined : dragProps)}
                defaultOpen={isClone ? false : props.defaultOpenFields}
              />
            );
          }}
        />
      )}
      {showAddButton && (
        <div className={`px-(--box-pad) py-4 [.CardBox_&]:pb-0 ${hasAddButtonDivider && fields.length ? "border-t border-line" : ""}`}>
          {customButton ? (
            customButton()
          ) : (
            <AddButton
              {...{ variant, className }}
              isDashed={!className && !disableDefaultStyles}
              disabled={props.addButtonDisabled}
              onClick={props.onAppend}
            >
              {props.addButtonText ?? t(`${texts}.buttons.addButton`)}
            </AddButton>
          )}
        </div>
      )}
    </div>
  );
}
