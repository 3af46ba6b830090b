export { EventsInfoBox } from "./EventsInfoBox.tsx";
export { useEmailDialog } from "./mail/useEmailDialog.tsx";
export { EventsTypesMultiSelectField, EventsTypesSingleSelectField } from "./types/pickers.tsx";
