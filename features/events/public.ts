export { EventsInfoBox } from "./EventsInfoBox.tsx";
/** Returns a function that asks the user whether to send an email to a candidate. */
export { useEmailDialog } from "./mail/useEmailDialog.tsx";
export { EventsTypesMultiSelectField, EventsTypesSingleSelectField } from "./types/pickers.tsx";
