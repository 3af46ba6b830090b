import type { ModalButton } from "./types.ts";

/** Returns the buttons of a dialog with a form. */
export const formButtons = (cancel: string, submit: string): ModalButton[] => [
  { title: cancel, action: "close", color: "error", variant: "outlined" },
  { title: submit, action: "submit", variant: "contained" },
];
