/*
 * Opens the selection dialog from a plain or an icon button and hands the result to `onSelect`,
 * with no form involved. Both buttons go through `useOpenDialog`, which turns the `selected` ids
 * into the dialog's initial data and returns the click handler.
 */
import Button, { type ButtonProps } from "@mui/material/Button";
import type { IconButtonProps } from "@mui/material/IconButton";
import type { ReactNode } from "react";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import { TooltipIconButton } from "../feedback/TooltipIconButton.tsx";
import type { Selection } from "./dialog/selection.ts";
import { useSelectDialog, type SelectDialogOptions } from "./useSelectDialog.tsx";

type OpenerProps = SelectDialogOptions & {
  /** Initially selected ids. */
  selected?: string[];
  /**
   * Receives one id or a list of ids, depending on `multi`. `any` lets callers declare just the
   * type that they expect.
   */
  onSelect: (selection: any) => void;
  tooltip?: ReactNode;
  children?: ReactNode;
};

export const paperClassName = "sm:h-9/10 sm:[@media(min-height:700px)]:h-1/2";

function useOpenDialog({ selected = [], onSelect, showSelectAll, ...options }: OpenerProps & { showSelectAll: boolean }) {
  // Without `multi`, only the first id counts: ["a", "b"] gives "a", and an empty list gives "".
  const initial = options.multi ? { selectedIds: selected } : { selectedId: selected[0] ?? "" };
  return useSelectDialog(options, {
    paperClassName,
    data: { ...initial, showSelectAll },
    onSelect: (selection: Selection) => onSelect(selection),
  });
}

type SelectModalButtonProps = OpenerProps & { showSelectAll?: boolean; buttonProps?: ButtonProps };

/** Button that opens the selection dialog and passes the result to the caller, without a form. */
export function SelectModalButton({ showSelectAll = true, buttonProps, tooltip, children, ...options }: SelectModalButtonProps) {
  // `buttonProps` is spread after `onClick` below, so an `onClick` in it would replace the opening
  // of the dialog.
  const open = useOpenDialog({ ...options, showSelectAll });
  const button = (
    <Button onClick={open} {...buttonProps}>
      {children}
    </Button>
  );
  if (!tooltip) return button;
  // A disabled button fires no pointer events, so the `span` around it receives them and the
  // tooltip can still appear.
  return <ClampedTooltip title={tooltip}>{buttonProps?.disabled ? <span>{button}</span> : button}</ClampedTooltip>;
}

type SelectModalIconButtonProps = Omit<OpenerProps, "disableSortButton"> & { buttonProps?: IconButtonProps };

export function SelectModalIconButton({ buttonProps, tooltip, children, ...options }: SelectModalIconButtonProps) {
  // The spread comes first, so "select all" stays off here whatever the options contain.
  const open = useOpenDialog({ ...options, showSelectAll: false });
  return (
    <TooltipIconButton title={tooltip} onClick={open} buttonProps={buttonProps}>
      {children}
    </TooltipIconButton>
  );
}
