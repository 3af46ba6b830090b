// Components that need the code of forms. `../onDemand.tsx` loads this module when one of them is rendered.
export { FileCard } from "./FileCard.tsx";
export { FilesUploadField } from "./FilesUploadField.tsx";
