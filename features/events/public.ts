export { EventsInfoBox } from "./EventsInfoBox.tsx";
export { useEmailDialog } from "./mail/useLetterDialog.tsx";
export { EventsTypesMultiSelectField, EventsTypesSingleSelectField } from "./types/pickers.tsx";
