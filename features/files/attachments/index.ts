export { AvatarButtons } from "../avatar/AvatarButtons.tsx";
export { FilesActionMenu } from "./FilesActionMenu.tsx";
export { FilesListViewActionMenu } from "./FilesListViewActionMenu.tsx";
export { FilesListViewBox } from "./FilesListViewBox.tsx";
export { FilesListWithActionMenu } from "./FilesListWithActionMenu.tsx";
export { FileTile } from "./FileTile.tsx";
export { FileTypeIcon } from "./FileTypeIcon.tsx";
export { PersonFilesPage } from "./PersonFilesPage.tsx";
