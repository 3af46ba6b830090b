import { Delete20Regular } from "@fluentui/react-icons";
import IconButton, { type IconButtonProps } from "@mui/material/IconButton";
import { useEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import { useConfirmDelete } from "./useConfirmDelete.ts";

type RowButtonProps = IconButtonProps & {
  /** Accessible name, and the default tooltip. */
  label: string;
  tooltip?: string;
  /** Drag handles have no tooltip on touch devices. */
  isHandle?: boolean;
};

/** Tool button of an entry. Kept light, since long lists contain hundreds of them. */
export const RowButton = ({ label, tooltip = label, isHandle, className = "", ...props }: RowButtonProps) => (
  <ClampedTooltip title={() => tooltip} disableTouchListener={isHandle}>
    <IconButton
      aria-label={label}
      aria-description={tooltip === label ? undefined : tooltip}
      className={`max-sm:h-10 max-sm:w-8 ${className}`}
      {...props}
    />
  </ClampedTooltip>
);

const isEnabled = (button: HTMLElement) => button.isConnected && !button.matches(":disabled");

/** Runs a change that removes or disables a button, and moves the focus to the next element instead of the page's start. */
export function preserveFocus(button: HTMLElement, change: () => void) {
  const buttons = [...document.querySelectorAll<HTMLElement>("button:not([tabindex='-1'])")];
  const following = buttons.slice(buttons.indexOf(button) + 1);
  change();
  setTimeout(() => {
    if (!isEnabled(button)) following.find(isEnabled)?.focus();
  });
}

type DeleteButtonProps = { label?: string; /** Name of the deleted entry. */ name?: string; className?: string; onDelete: () => void };

/** Deletes an entry after a confirmation. */
export function DeleteButton({ label, name, className = "", onDelete }: DeleteButtonProps) {
  const { t } = useTranslation("core");
  const confirm = useConfirmDelete();
  // While the dialog is open, other changes can move or delete the entry. The latest `onDelete` has its current index.
  const latestOnDelete = useRef<() => void>(undefined);
  useEffect(() => {
    latestOnDelete.current = onDelete;
    return () => void (latestOnDelete.current = undefined);
  }, [onDelete]);
  return (
    <RowButton
      label={label ?? t("core:components.actionsMenu.modalButtons.delete")}
      className={`hover:bg-error-soft hover:text-error ${className}`}
      onClick={({ currentTarget }) => confirm(() => preserveFocus(currentTarget, () => latestOnDelete.current?.()), name)}
    >
      <Delete20Regular />
    </RowButton>
  );
}
