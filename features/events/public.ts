export { EventsInfoBox } from "./EventsInfoBox.tsx";
export { useLetterDialog } from "./mail/useLetterDialog.tsx";
export { EventsTypesMultiSelectField, EventsTypesSingleSelectField } from "./types/pickers.tsx";
