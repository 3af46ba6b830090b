import { Suspense, type ComponentType } from "react";
import { lazyNamed } from "#core/lazy.ts";
import type { FileCardProps } from "./attachments/FileCard.tsx";
import type { FilesActionMenuProps } from "./attachments/FilesActionMenu.tsx";
import type { FilesListViewActionMenuProps } from "./attachments/FilesListViewActionMenu.tsx";
import type { FilesListViewBoxProps } from "./attachments/FilesListViewBox.tsx";
import type { FilesListWithActionMenuProps } from "./attachments/FilesListWithActionMenu.tsx";
import type { FilesUploadFieldProps } from "./attachments/FilesUploadField.tsx";
import type { AvatarButtonsProps } from "./avatar/AvatarButtons.tsx";
import type { PictureCropperProps } from "./avatar/PictureCropper.tsx";
import type { FileTileProps } from "./attachments/FileTile.tsx";
import type { PersonFilesPageProps } from "./attachments/PersonFilesPage.tsx";
import type { FileTypeIconProps } from "./attachments/FileTypeIcon.tsx";

/** Components that few pages need, loaded when they are rendered. */
const onDemand =
  <M,>(load: () => Promise<M>) =>
  <Props extends object>(name: keyof M) => {
    const Piece = lazyNamed(load, name as never) as unknown as ComponentType<Props>;
    return (props: Props) => (
      <Suspense>
        <Piece {...props} />
      </Suspense>
    );
  };
const shown = onDemand(() => import("./attachments/index.ts"));
/** these depend on the code of forms */
const filledIn = onDemand(() => import("./attachments/fields.ts"));

export const AvatarButtons = shown<AvatarButtonsProps>("AvatarButtons");
export const FileCard = filledIn<FileCardProps>("FileCard");
export const FilesActionMenu = shown<FilesActionMenuProps>("FilesActionMenu");
export const FilesListViewActionMenu = shown<FilesListViewActionMenuProps>("FilesListViewActionMenu");
export const FilesListViewBox = shown<FilesListViewBoxProps>("FilesListViewBox");
export const FilesListWithActionMenu = shown<FilesListWithActionMenuProps>("FilesListWithActionMenu");
export const FilesUploadField = filledIn<FilesUploadFieldProps>("FilesUploadField");
export const FileTile = shown<FileTileProps>("FileTile");
export const FileTypeIcon = shown<FileTypeIconProps>("FileTypeIcon");
export const PersonFilesPage = shown<PersonFilesPageProps>("PersonFilesPage");

const Cropper = lazyNamed(() => import("./avatar/PictureCropper.tsx"), "PictureCropper");
/** Reserves its space in the dialog while it is loading. */
export const PictureCropper = (props: PictureCropperProps) => (
  <Suspense fallback={<div className="h-40" />}>
    <Cropper {...props} />
  </Suspense>
);
