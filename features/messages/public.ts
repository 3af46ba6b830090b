import type { FieldOptions } from "#kit/form/useField.ts";

/** Whether there are mailboxes from which letters are sent. What needs them is not offered without. */
export const hasMailboxes: boolean = false;
export const MessagesAccountSelectField = (_: FieldOptions) => null;
