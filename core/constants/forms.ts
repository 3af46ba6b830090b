/** The most values that one filter form may hold. */
export const FILTERS_LIMIT = 20;

export const yesNoOptions = [
  { value: "true", labelKey: "core:types.constants.yesNoBooleanChoices.yes" },
  { value: "false", labelKey: "core:types.constants.yesNoBooleanChoices.no" },
] as const;

/** The buttons beside a number. */
export type NumberStep = "plus" | "minus";

/** What a long text is, which gives its box a title. */
export type DescriptionKind = "description" | "notes" | "shortDescription";

/** What the button of a modal starts: the handlers that the modal has under this name. */
export type ModalAction =
  | "submit"
  | "invite"
  | "assign"
  | "update"
  | "select"
  | "draft"
  | "fallback"
  | "redirect"
  | "delete"
  | "info"
  | "history"
  | "edit"
  | "confirm"
  | "comments"
  | "view"
  | "decline";
export type ModalCloseAction = "cancel" | "close";
