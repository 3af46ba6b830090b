import Alert, { type AlertColor } from "@mui/material/Alert";
import type { ButtonProps } from "@mui/material/Button";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { AddButton } from "./AddButton.tsx";
import { DynamicBoxEditItem, type BoxContent } from "./DynamicBoxEditItem.tsx";
import { EditorRows, type EditorEntry } from "./EditorRows.tsx";

type DynamicBoxEditFieldProps<T> = {
  /** Dotted path of the list in the form: a card that keeps the form from being sent opens. */
  name?: string;
  fields: T[];
  /**
   * Draws a card's body; the copy that is dragged needs a form of its own for its fields. As long as it is the same
   * function, only cards that have changed are drawn again.
   */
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
  /** Cards that end with such a button of their own are parted from this one by a line. */
  isAddButtonApart?: boolean;
  /** Draws what adds cards, in place of the button. */
  customButton?: () => ReactNode;
  /** Without it the cards have no tools and stay as they are. */
  showTitleBlock?: boolean;
  additionalItemButtons?: ReactNode;
  /** The cards can be opened and filled, but neither moved nor deleted, and none is added unless there is an add button all the same. */
  disableFieldOperations?: boolean;
  disableTabIndexes?: boolean;
  defaultOpenFields?: boolean;
};

/** From here on it would take too long to keep all of them at hand. */
const many = 20;
const texts = "core:components.dynamicBoxEditField";
/** A surface of its own on the page; inside a card that card's surface is enough. */
const frame =
  "rounded-lg border border-line bg-surface [--box-pad:16px] sm:[--box-pad:20px] " +
  "[.CardBox_&]:rounded-none [.CardBox_&]:border-0 [.CardBox_&]:bg-transparent [.CardBox_&]:[--box-pad:0px]";

/** Edits a list of larger entries, such as the questions of a survey: a card each. The caller owns the list and changes it. */
export function DynamicBoxEditField<T extends EditorEntry>(props: DynamicBoxEditFieldProps<T>) {
  const { name, fields, content, title, onMove, onRemove, showAlert = true, alertColor = "info", showTitleBlock = true } = props;
  const {
    disableFieldOperations = false,
    showAddButton = !disableFieldOperations,
    customButton,
    additionalItemButtons,
    disableTabIndexes,
    isAddButtonApart = false,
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
          row={(field, index, grip) => (
            <DynamicBoxEditItem
              key={field.id}
              {...{ field, index, content, showTitleBlock, additionalItemButtons, disableTabIndexes, disableFieldOperations }}
              path={name && `${name}.${index}`}
              title={title ? title(field, index) : `${index + 1} Field`}
              move={onMove}
              remove={onRemove}
              isOneOfMany={!!name && fields.length > many}
              isLast={index === fields.length - 1}
              isAlone={fields.length === 1}
              isClone={grip === "copy"}
              {...(grip === "copy" ? undefined : grip)}
              defaultOpen={grip === "copy" ? false : props.defaultOpenFields}
            />
          )}
        />
      )}
      {showAddButton && (
        <div className={`px-(--box-pad) py-4 [.CardBox_&]:pb-0 ${isAddButtonApart && fields.length ? "border-t border-line" : ""}`}>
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
