/*
 * Offers a button to upload or change a record's picture, and one to remove it if there is a
 * picture. Changing opens the cropper in a dialog, removing asks for confirmation, and both end in
 * the caller's `save`, with a file id or with null.
 */
import { DeleteRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { PictureCropper } from "../onDemand.tsx";

export type AvatarButtonsProps = {
  /** Id of the stored picture. */
  avatar?: Id | null;
  /** Saves the record with a new picture or without one. Resolves with undefined if that failed. */
  save: (avatar: Id | null) => Promise<unknown>;
  disabled?: boolean;
};

const texts = "files:components.avatar";

/** Changes or removes the picture of a record. */
export function AvatarButtons({ avatar, save, disabled }: AvatarButtonsProps) {
  const { t } = useTranslation("files");
  const { open, confirm } = useModalManager();
  // The same text labels the button and the dialog, so both say whether a picture is being
  // replaced or added.
  const title = t(`${texts}.${avatar ? "change" : "upload"}`);

  // The "update" and "submit" actions are the names under which the cropper registers its
  // handlers, so they must match there. Without a picture the cropper starts with the file
  // selection, and a button for choosing another one would have no use.
  const openCropper = () =>
    open({
      id: "avatar",
      title,
      component: <PictureCropper picture={avatar} assignment="avatar" save={save} />,
      buttons: [
        { title: t(`${texts}.buttons.cancel`), action: "close", variant: "outlined" },
        // selects another picture in the dialog
        ...(avatar ? [{ title: t(`${texts}.buttons.update`), action: "update" }] : []),
        { title: t(`${texts}.buttons.submit`), action: "submit", variant: "contained" },
      ],
    });
  const remove = () =>
    confirm({
      title: t(`${texts}.remove.title`),
      message: t(`${texts}.remove.message`),
      caption: t(`${texts}.remove.confirm`),
      cancelCaption: t(`${texts}.buttons.cancel`),
      color: "error",
      // Null clears the picture. The promise is not awaited, so the confirmation does not depend
      // on the result.
      onConfirm: () => void save(null),
    });
  return (
    <div className="flex gap-2">
      <Button variant="outlined" fullWidth disabled={disabled} onClick={openCropper}>
        {title}
      </Button>
      {avatar && (
        <ClampedTooltip title={t(`${texts}.buttons.remove`)}>
          <Button
            variant="outlined"
            aria-label={t(`${texts}.buttons.remove`)}
            onClick={remove}
            className="min-w-0 px-2 hover:text-error max-sm:min-w-10"
          >
            <DeleteRegular fontSize={16} />
          </Button>
        </ClampedTooltip>
      )}
    </div>
  );
}
