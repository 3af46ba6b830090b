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

const load = () => import("./attachments/index.ts");

/** Every page has this folder's public part; what few of them show comes when it is drawn. */
function onDemand<Props extends object>(name: keyof Awaited<ReturnType<typeof load>>) {
  const Piece = lazyNamed(load, name) as unknown as ComponentType<Props>;
  return (props: Props) => (
    <Suspense>
      <Piece {...props} />
    </Suspense>
  );
}

export const AvatarButtons = onDemand<AvatarButtonsProps>("AvatarButtons");
export const FileCard = onDemand<FileCardProps>("FileCard");
export const FilesActionMenu = onDemand<FilesActionMenuProps>("FilesActionMenu");
export const FilesListViewActionMenu = onDemand<FilesListViewActionMenuProps>("FilesListViewActionMenu");
export const FilesListViewBox = onDemand<FilesListViewBoxProps>("FilesListViewBox");
export const FilesListWithActionMenu = onDemand<FilesListWithActionMenuProps>("FilesListWithActionMenu");
export const FilesUploadField = onDemand<FilesUploadFieldProps>("FilesUploadField");
export const FileTile = onDemand<FileTileProps>("FileTile");
export const FileTypeIcon = onDemand<FileTypeIconProps>("FileTypeIcon");
export const PersonFilesPage = onDemand<PersonFilesPageProps>("PersonFilesPage");

const Cropper = lazyNamed(() => import("./avatar/PictureCropper.tsx"), "PictureCropper");
/** It stands in a dialog, whose place it keeps meanwhile. */
export const PictureCropper = (props: PictureCropperProps) => (
  <Suspense fallback={<div className="h-40" />}>
    <Cropper {...props} />
  </Suspense>
);
