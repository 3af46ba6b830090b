export { InitialsAvatar, InitialsPictureBox } from "./avatar/avatars.tsx";
export { FileImage } from "./FileImage.tsx";
export { formatByteSize, viewableDocumentMimeTypes } from "./fileTypes.ts";
export { AvatarButtons, FileCard, FilesListViewBox, FilesUploadField, FileTypeIcon } from "./onDemand.tsx";
export { useFile, type FileRecord } from "./store.ts";
export { useFileUpload, type FileUploadOptions, type UploadedFiles } from "./upload.ts";
export { useFileCommands } from "./useFileCommands.ts";
export { useFileDownload } from "./useFileDownload.ts";
export { useFileView } from "./view.ts";
