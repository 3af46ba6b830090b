import type { ModalButton } from "./types.ts";

/** The buttons of a dialog that holds a form. */
export const formButtons = (cancel: string, submit: string): ModalButton[] => [
  { title: cancel, action: "close", color: "error", variant: "outlined" },
  { title: submit, action: "submit", variant: "contained" },
];
