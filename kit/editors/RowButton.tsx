import { Delete20Regular } from "@fluentui/react-icons";
import IconButton, { type IconButtonProps } from "@mui/material/IconButton";
import { useEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import { useConfirmDelete } from "./useConfirmDelete.ts";

type RowButtonProps = IconButtonProps & {
  /** Its name for assistants, and its tooltip unless there is another. */
  label: string;
  tooltip?: string;
  /** A finger drags the entry by it, and would only find the tooltip in the way. */
  isHandle?: boolean;
};

/** One of the tools of an entry. A long list has hundreds of them, and on a phone several share a line with the title. */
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

const isThere = (button: HTMLElement) => button.isConnected && !button.matches(":disabled");

/**
 * An entry that goes takes the focus with it, and one that cannot be moved further does too. The keyboard then goes on from
 * what came after the button, not from the top of the page.
 */
export function preserveFocus(button: HTMLElement, change: () => void) {
  const buttons = [...document.querySelectorAll<HTMLElement>("button:not([tabindex='-1'])")];
  const following = buttons.slice(buttons.indexOf(button) + 1);
  change();
  setTimeout(() => isThere(button) || following.find(isThere)?.focus());
}

type DeleteButtonProps = { label?: string; /** Of what it deletes. */ name?: string; className?: string; onDelete: () => void };

/** Deletes an entry once the user has confirmed it. */
export function DeleteButton({ label, name, className = "", onDelete }: DeleteButtonProps) {
  const { t } = useTranslation("core");
  const confirm = useConfirmDelete();
  // while the question is open a reply may change the list: then another entry stands here, or this one is gone
  const latest = useRef<() => void>(undefined);
  useEffect(() => {
    latest.current = onDelete;
    return () => void (latest.current = undefined);
  }, [onDelete]);
  return (
    <RowButton
      label={label ?? t("core:components.actionsMenu.modalButtons.delete")}
      className={`hover:bg-error-soft hover:text-error ${className}`}
      onClick={({ currentTarget }) => confirm(() => preserveFocus(currentTarget, () => latest.current?.()), name)}
    >
      <Delete20Regular />
    </RowButton>
  );
}
