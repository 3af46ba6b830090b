export { EventsInfoBox } from "./EventsInfoBox.tsx";
export type { LetterAnswer, LetterQuestion } from "./mail/letter.ts";
export { MailAutomationsApplyModal, useLetterDialog } from "./mail/useLetterDialog.tsx";
export { useEventsTypesList } from "./store.ts";
export { EventsTypesMultiSelectField, EventsTypesSingleSelectField } from "./types/pickers.tsx";
