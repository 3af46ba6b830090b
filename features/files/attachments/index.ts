export { AvatarButtons } from "../avatar/AvatarButtons.tsx";
export { FileCard } from "./FileCard.tsx";
export { FilesListViewActionMenu } from "./FilesListViewActionMenu.tsx";
export { FilesListViewBox } from "./FilesListViewBox.tsx";
export { FilesUploadField } from "./FilesUploadField.tsx";
export { FileTypeIcon } from "./FileTypeIcon.tsx";
