/*
 * Draws the frame that the single and multiple selection fields share. The caller's value text and
 * the box props go to `BoxField`, while the state of the value and of its names decides which
 * buttons appear. Clicking the box and clicking the list button use the same `onClick`, so both
 * lead to the same action.
 */
import { ArrowClockwise16Regular, Dismiss16Regular } from "@fluentui/react-icons";
import CircularProgress from "@mui/material/CircularProgress";
import type { ComponentProps, ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { TooltipIconButton } from "../feedback/TooltipIconButton.tsx";
import { BoxField } from "../form/BoxField.tsx";
import { OverflowText } from "../text/OverflowText.tsx";
import type { SelectFieldOptions, SelectFieldSource } from "./fieldOptions.ts";

const texts = "core:modals.selectModal.tooltip";

type SelectFieldBoxProps = ComponentProps<typeof BoxField> &
  Pick<SelectFieldOptions, "allowClear"> &
  Pick<SelectFieldSource, "nameStatus" | "onReload"> & {
    /**
     * Hides both the clear button and the children, so callers may pass a text even when nothing
     * is selected.
     */
    isEmpty: boolean;
    onClear: () => void;
    onClick: () => void;
    /** Icon for single or multiple selection. */
    icon: ReactNode;
  };

/** Frame of a field with a selection dialog, and buttons to reload its names, clear it and open the dialog. */
export function SelectFieldBox(props: SelectFieldBoxProps) {
  // Clearing is allowed unless `allowClear` is `false`. The names taken out here are used for the
  // buttons and do not reach `BoxField`.
  const { isEmpty, allowClear = true, nameStatus, onReload, onClear, icon, children, ...box } = props;
  // These are read from `box` rather than taken out of it, because `BoxField` needs them as well
  // as the buttons. `disabled` applies to all the buttons, and `isInvalid` colours only the one
  // that opens the list.
  const { disabled, isInvalid, onClick } = box;
  const { t } = useTranslation("core");
  return (
    <BoxField
      {...box}
      buttons={
        <>
          {nameStatus === "error" && (
            <TooltipIconButton title={t("core:components.loadFailed.reload")} onClick={onReload} buttonProps={{ disabled }}>
              <ArrowClockwise16Regular />
            </TooltipIconButton>
          )}
          {!isEmpty && allowClear && (
            <TooltipIconButton title={t(`${texts}.clear`)} onClick={onClear} buttonProps={{ disabled }}>
              <Dismiss16Regular />
            </TooltipIconButton>
          )}
          <TooltipIconButton
            title={t(`${texts}.chooseFromList`)}
            onClick={onClick}
            buttonProps={{ disabled, tabIndex: -1, className: isInvalid ? "text-error" : "" }}
          >
            {nameStatus === "loading" ? <CircularProgress aria-hidden size={16} thickness={5} /> : icon}
          </TooltipIconButton>
        </>
      }
    >
      {!isEmpty && children}
    </BoxField>
  );
}

/** Selected value as text. */
export const SelectedText = ({ children, isFaint = false }: { children: ReactNode; isFaint?: boolean }) => (
  <OverflowText
    component="span"
    className={`relative z-10 inline-block align-top [font:inherit] ${isFaint ? "text-faint" : "text-inherit"}`}
  >
    {children}
  </OverflowText>
);
