/*
 * Previews the picture held in the form and offers buttons to add, change or delete it. The
 * preview and the button labels follow the watched form values, so a picture set in the dialog
 * appears here without being passed back. Deleting changes only the form, and the post itself
 * changes when the form is saved.
 */
import { DeleteRegular, ImageAddRegular, ImageEditRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useConfirmDelete } from "#kit/editors/useConfirmDelete.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { PostPoster } from "../wall/PostPoster.tsx";
import { PosterDialog } from "./PosterDialog.tsx";
import type { PostValues } from "./PostsForm.tsx";

/** Shows the post's picture as on the wall. `savedPoster` is the one of the saved post; any other is still temporary. */
export function PosterField({ savedPoster }: { savedPoster?: Id | null | undefined }) {
  const { t } = useTranslation("posts");
  const { open } = useModalManager();
  const confirmDelete = useConfirmDelete();
  const methods = useFormContext<PostValues>();
  // The values come back in the order of `name`, so both lists must be changed together.
  const [poster, posterSize, posterAspectRatio] = useWatch({
    control: methods.control,
    name: ["poster", "posterSize", "posterAspectRatio"],
  });
  // False while the form still holds the saved picture, true once another one replaces it. In a
  // new post null is compared with undefined, which also gives true, but no preview is drawn
  // without a picture.
  const isTmp = poster !== savedPoster;
  const button = (name: string) => t(`posts:components.posterField.button.${name}`);

  // The form is handed over as a prop and the dialog provides it again, so its fields do not
  // depend on being rendered inside this form. The update button is added only if there is a
  // picture to update.
  const openDialog = () =>
    open({
      id: "poster",
      title: t("posts:modals.addImage.title"),
      component: <PosterDialog methods={methods} isTmp={isTmp} />,
      buttons: [
        { title: t("posts:modals.addImage.button.cancel"), action: "close", variant: "outlined" },
        ...(poster ? [{ title: t("posts:modals.addImage.button.update"), action: "update" }] : []),
        { title: t("posts:modals.addImage.button.submit"), action: "submit", variant: "contained" as const },
      ],
    });
  // Null, not undefined, marks the removal: the post form always sends `poster`, even when it is
  // null. The ratio and size stay in the form but are not sent without a picture.
  const remove = () => confirmDelete(() => methods.setValue("poster", null, { shouldDirty: true }));
  return (
    <>
      {poster && (
        <div className="-mx-4 sm:-mx-5">
          <PostPoster post={{ poster, posterSize, posterAspectRatio }} isTmp={isTmp} />
        </div>
      )}
      <div className="flex gap-2">
        <Button variant="outlined" fullWidth startIcon={poster ? <ImageEditRegular /> : <ImageAddRegular />} onClick={openDialog}>
          {button(poster ? "change" : "add")}
        </Button>
        {poster && (
          <Button variant="outlined" color="error" fullWidth startIcon={<DeleteRegular />} onClick={remove}>
            {button("delete")}
          </Button>
        )}
      </div>
    </>
  );
}
