/*
 * Shows up to three buttons for a meeting link: open, copy and delete. Opening and copying leave
 * the form alone, while deleting asks first and then empties the form's fields, so it must be
 * rendered inside the event form.
 */
import { CopyRegular, DeleteRegular, OpenRegular } from "@fluentui/react-icons";
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { useCopyText } from "#kit/feedback/useCopyText.ts";
import { useConfirmDelete } from "#kit/editors/useConfirmDelete.ts";
import { toWebUrl } from "#common/webUrl.ts";
import type { Values } from "./values.ts";

const texts = "events:components.creationVariantFields.meetLinkMenu";

/** Shows the actions for a meeting link. Removing it takes effect when the form is saved. */
export function EventsMeetLinkMenu({ link }: { link: string }) {
  const { t } = useTranslation("events");
  const { setValue } = useFormContext<Values>();
  const { show } = useSnackbarInitiator();
  const copy = useCopyText();
  const confirmDelete = useConfirmDelete();
  // Without a usable web address the open button is left out. Copying still works, as it takes the
  // link as entered.
  const url = toWebUrl(link);
  async function copyLink() {
    // The message appears just when copying has succeeded.
    if (await copy(link)) show({ title: t(`${texts}.copied`) }, "info");
  }
  // Clears the type along with the link, so that no meeting type stays selected without its link.
  // Both are marked dirty to count as changes, and the link is validated again at once.
  function removeLink() {
    setValue("meetLink", "", { shouldDirty: true, shouldValidate: true });
    setValue("meetType", "", { shouldDirty: true });
  }
  return (
    <span className="flex flex-none">
      {url && (
        <TooltipIconButton title={t(`${texts}.open`)} onClick={() => void window.open(url, "_blank", "noopener,noreferrer")}>
          <OpenRegular fontSize={16} />
        </TooltipIconButton>
      )}
      <TooltipIconButton title={t(`${texts}.copy`)} onClick={() => void copyLink()}>
        <CopyRegular fontSize={16} />
      </TooltipIconButton>
      <TooltipIconButton title={t(`${texts}.delete`)} onClick={() => confirmDelete(removeLink)}>
        <DeleteRegular fontSize={16} className="text-error" />
      </TooltipIconButton>
    </span>
  );
}
