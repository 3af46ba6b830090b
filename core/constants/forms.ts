/** Maximum number of values in a filter form. */
export const FILTERS_LIMIT = 20;

export const yesNoOptions = [
  { value: "true", labelKey: "core:types.constants.yesNoBooleanChoices.yes" },
  { value: "false", labelKey: "core:types.constants.yesNoBooleanChoices.no" },
] as const;

/** Buttons next to a number field. */
export type NumberStep = "plus" | "minus";

/** Kind of a long text, which decides its box's title. */
export type DescriptionKind = "description" | "notes" | "shortDescription";

/** Names of modal handlers that buttons can call. */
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
