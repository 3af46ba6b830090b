export { InitialsAvatar, InitialsPictureBox } from "./avatar/avatars.tsx";
export { FileImage } from "./FileImage.tsx";
export { toAttachments } from "./fileTypes.ts";
export {
  AvatarButtons,
  FilesActionMenu,
  FilesListViewActionMenu,
  FilesListViewBox,
  FilesListWithActionMenu,
  FilesUploadField,
  FileTile,
  FileTypeIcon,
  PersonFilesPage,
  PictureCropper,
} from "./onDemand.tsx";
export { type AttachedFile, type FileRecord } from "./store.ts";
export { useAttaching } from "./useAttaching.tsx";
export { useFileInfo } from "./useFileInfo.tsx";
export { useFileUpload } from "./upload.ts";
export { useFileCommands } from "./useFileCommands.ts";
export { useFileView } from "./view.ts";
