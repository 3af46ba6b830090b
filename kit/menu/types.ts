import type { ReactElement, ReactNode, Ref } from "react";
import type { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import type { WindowStep } from "./useWindowSteps.ts";

/** Id of the record; undefined for menus of a page. */
type RecordId = string | undefined;

/** Command of a record or page. A record's menu in lists and its page's header render the same list of commands. */
export type ActionsMenuItem = {
  type: "action" | "url" | "submenu" | "divider";
  /** Label, or a custom control such as a picker, which has to close the menu itself. */
  text?: ReactNode | ((id: RecordId, closeMenu: () => void) => ReactNode);
  icon?: ReactElement | ((id: RecordId) => ReactElement);
  tooltip?: ReactNode;
  tooltipProps?: Partial<Parameters<typeof ClampedTooltip>[0]>;
  action?: (id: RecordId) => unknown;
  /** Returns the URL. Defaults to the record's form. */
  url?: (id: RecordId) => string;
  /** Returns the navigation state of the link. */
  state?: () => unknown;
  submenu?: ActionsMenuItem[];
  /** "error" also colours the menu entry; "primary" makes it the page's main button. */
  color?: MenuColor;
  /** `false` hides the item. */
  show?: boolean | ((item: ActionsMenuItem) => boolean);
  /** Window width from which the item is a separate button. */
  separate?: WindowStep;
  isDisabled?: boolean;
  /** Asks for confirmation first. */
  isDelete?: boolean;
  /** Name of the deleted object, for the confirmation. */
  subject?: string | null | ((id: RecordId) => string | null | undefined);
  /** Title of the confirmation, in place of the default one. */
  title?: string;
  /** Text of the confirmation, in place of the default one. */
  message?: string;
  /** Path of these records in the service, which lets the confirmation list other affected records. */
  path?: string;
  /** Main command, shown in bold. */
  isDefault?: boolean;
  /** Animation of a separate button while `isAnimate` is set. "spin" marks reload buttons. */
  animate?: "pulse" | "ping" | "spin";
  isAnimate?: boolean;
  /** `false` keeps the menu open after the action. */
  autoClose?: boolean;
  className?: string;
  /** Receives the element around the label. */
  ref?: Ref<HTMLElement>;
  /** Keeps the submenu open after clicks, and while a dialog that was opened from the submenu is used. */
  preventClosing?: boolean;
};

/** "white" is for the coloured band behind page titles. */
export type MenuColor = "white" | "inherit" | "default" | "primary" | "error" | "warning" | "success" | "info";

export type ActionsMenuProps = {
  /** Id of the record. The element with its name, whose id is `nameIdOf(id)`, labels the button. */
  id?: string;
  items: ActionsMenuItem[];
  color?: MenuColor;
  iconProps?: { className?: string };
  noPadding?: boolean;
};
