// Components that `../onDemand.tsx` loads when one of them is first rendered. Other features import them from `../public.ts`.
export { AvatarButtons } from "../avatar/AvatarButtons.tsx";
export { FilesActionMenu } from "./FilesActionMenu.tsx";
export { FilesListViewActionMenu } from "./FilesListViewActionMenu.tsx";
export { FilesListViewBox } from "./FilesListViewBox.tsx";
export { FilesListWithActionMenu } from "./FilesListWithActionMenu.tsx";
export { FileTile } from "./FileTile.tsx";
export { FileTypeIcon } from "./FileTypeIcon.tsx";
export { PersonFilesPage } from "./PersonFilesPage.tsx";
