export { AvatarButtons } from "../avatar/AvatarButtons.tsx";
export { FileCard } from "./FileCard.tsx";
export { FilesActionMenu } from "./FilesActionMenu.tsx";
export { FilesListViewBox } from "./FilesListViewBox.tsx";
export { FilesListWithActionMenu } from "./FilesListWithActionMenu.tsx";
export { FilesUploadField } from "./FilesUploadField.tsx";
export { FileTile } from "./FileTile.tsx";
export { FileTypeIcon } from "./FileTypeIcon.tsx";
