import type { ReactElement, ReactNode, Ref } from "react";
import type { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import type { WindowStep } from "./useWindowSteps.ts";

/** The record's id; a menu that belongs to a page rather than to a record has none. */
type RecordId = string | undefined;

/**
 * One command. A record's commands are one list of these, which the row menu, the page's header and the phone's sheet
 * draw each in its own way.
 */
export type ActionsMenuItem = {
  type: "action" | "url" | "submenu" | "divider";
  /** An entry may hold a control of its own, such as a picker, which closes the menu once the user has chosen. */
  text?: ReactNode | ((id: RecordId, togglePopover: () => void) => ReactNode);
  icon?: ReactElement | ((id: RecordId) => ReactElement);
  tooltip?: ReactNode;
  tooltipProps?: Partial<Parameters<typeof ClampedTooltip>[0]>;
  action?: (id: RecordId) => unknown;
  /** Without it the item leads to the record's form. */
  url?: (id: RecordId) => string;
  submenu?: ActionsMenuItem[];
  /** "error" also turns a menu entry red; "primary" makes an item's own button the main one of the page. */
  color?: MenuColor;
  /** False hides the item. */
  show?: boolean | ((item: ActionsMenuItem) => boolean);
  /** From this width of the window the item stands as a button of its own. */
  separate?: WindowStep;
  isDisabled?: boolean;
  /** Asks before the action runs. */
  isDelete?: boolean;
  /** The name of what is deleted, for the question. */
  subject?: string | null | ((id: RecordId) => string | null | undefined);
  title?: string;
  message?: string;
  /** Where the service has records of this kind: then the question tells what else the deletion changes. */
  path?: string;
  /** The main command, in bold. */
  isDefault?: boolean;
  /** How an item's own button shows activity, and whether there is any. */
  animate?: "pulse" | "ping" | "spin";
  isAnimate?: boolean;
  /** False keeps the menu open after the action was chosen. */
  autoClose?: boolean;
  className?: string;
  /** The content of an action entry. */
  ref?: Ref<HTMLElement>;
  /** What happens inside the submenu does not close it. */
  preventClosing?: boolean;
};

/** "white" is what stands on the band behind page titles. */
export type MenuColor = "white" | "inherit" | "default" | "primary" | "error" | "warning" | "success" | "info";

export type ActionsMenuProps = {
  /** Of the record. Where an element has its `nameIdOf`, the button is called after it. */
  id?: string;
  items: ActionsMenuItem[];
  color?: MenuColor;
  iconProps?: { className?: string };
  noPadding?: boolean;
};
