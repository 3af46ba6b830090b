export { InitialsAvatar, InitialsPictureBox } from "./avatar/avatars.tsx";
export { FileImage } from "./FileImage.tsx";
export { formatByteSize, toAttachments, viewableDocumentMimeTypes } from "./fileTypes.ts";
export {
  AvatarButtons,
  FileCard,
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
export { useFilesSelect, type AttachedFile, type FileRecord } from "./store.ts";
export { useFileInfo } from "./useFileInfo.tsx";
export { useFileUpload, type FileUploadOptions, type UploadedFiles } from "./upload.ts";
export { useFileCommands } from "./useFileCommands.ts";
export { useFileDownload } from "./useFileDownload.ts";
export { useFileView } from "./view.ts";
