export { FileCard } from "./FileCard.tsx";
export { FilesUploadField } from "./FilesUploadField.tsx";
