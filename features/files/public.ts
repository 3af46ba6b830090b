export { InitialsAvatar, InitialsPictureBox } from "./avatar/avatars.tsx";
export { FileImage } from "./FileImage.tsx";
export { sentFiles, toAttachments } from "./fileTypes.ts";
export {
  AvatarButtons,
  /** Actions for a file in a grid. */
  FilesActionMenu,
  /** Actions for a file that belongs to a record. */
  FilesListViewActionMenu,
  /** Lists the files of a record on its page. */
  FilesListViewBox,
  /** Lists files with actions provided by the caller. */
  FilesListWithActionMenu,
  FilesUploadField,
  FileTile,
  FileTypeIcon,
  PersonFilesPage,
  PictureCropper,
} from "./onDemand.tsx";
export { type AttachedFile, type FileRecord } from "./store.ts";
/** Uploads the attachments of a text, such as a comment. */
export { useAttaching } from "./useAttaching.tsx";
export { useFileInfo } from "./useFileInfo.tsx";
export { useFileUpload } from "./upload.ts";
/** Deletes and restores files. */
export { useFileCommands } from "./useFileCommands.ts";
/** Returns the URLs of stored files, for image elements. */
export { useFileView } from "./view.ts";
