/*
 * Shows an eye icon that opens a text in a dialog. The text, title and save callback travel as the
 * dialog's data, where TextRecraftModal reads them.
 */
import { EyeRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { TooltipIconButton } from "../feedback/TooltipIconButton.tsx";
import { useModalManager } from "../modal/ModalManagerContext.ts";
import { recraftButtons, TextRecraftModal, type RecraftData } from "./TextRecraftModal.tsx";

type TextRecraftButtonProps = { modalData?: RecraftData; tooltip?: string; iconProps?: { className?: string }; className?: string };

/** Opens a generated text, such as an automation's email, for reading or editing. */
export function TextRecraftButton({ modalData = {}, tooltip, iconProps, className }: TextRecraftButtonProps) {
  const { t } = useTranslation("core");
  const { open } = useModalManager();
  // Starts with the buttons for reading, because the dialog opens on the preview. From then on the
  // dialog replaces them itself when the tab changes.
  const show = () =>
    open({ title: modalData.title ?? "", component: <TextRecraftModal />, data: modalData, buttons: recraftButtons(t, "reading") });
  return (
    <TooltipIconButton title={tooltip ?? t("core:components.textRecraftButton.tooltip.preview")} onClick={show} buttonProps={{ className }}>
      <EyeRegular fontSize={20} {...iconProps} />
    </TooltipIconButton>
  );
}
