import type { ReactElement, ReactNode } from "react";
import type { ButtonProps } from "@mui/material/Button";
import type { DialogProps } from "@mui/material/Dialog";
import type { DialogContentProps } from "@mui/material/DialogContent";
import type { RequestStatus } from "#core/requests/errors.ts";

export type ModalHandler = (id: string, action: string) => void;
export type ModalActions = Record<string, ModalHandler | ModalHandler[]>;

export type ModalButton = Omit<ButtonProps, "title" | "action"> & { title: ReactNode; action?: string };
export type ModalTool = { icon: ReactElement; action?: string; type?: "component"; label?: string };

/** What a caller says of a modal it opens. */
export type ModalConfig = {
  id?: string;
  title?: ReactNode;
  subtitle?: ReactNode;
  headIcon?: ReactNode;
  component?: ReactNode;
  data?: unknown;
  buttons?: ModalButton[];
  renderButtons?: (buttons: ModalButton[], id: string, run: (action?: string) => void) => ReactNode;
  actions?: ModalActions;
  toolbar?: ModalTool[];
  status?: RequestStatus;
  /** Only the buttons of these actions spin while the modal is loading. */
  loadingActions?: string[];
  showCrossButton?: boolean;
  /** The manager adds no closing handler of its own. */
  preventDefaultClose?: boolean;
  /** Called once the modal is gone, whatever has closed it. */
  onGone?: () => void;
  dialogProps?: Partial<DialogProps>;
  dialogContentProps?: Partial<DialogContentProps>;
};

export type OpenModal = Omit<ModalConfig, "id" | "actions" | "status" | "showCrossButton"> & {
  id: string;
  actions: Record<string, ModalHandler[]>;
  status: RequestStatus;
  showCrossButton: boolean;
};

export type ModalPatch = Partial<ModalConfig> & { mergeStrategy?: "rewrite" };
export type ActionOptions = { rewrite?: boolean };

export type ModalChange =
  | { type: "list"; value: OpenModal[] }
  | { type: "clear" }
  | { type: "update" }
  | { type: "data"; id: string; value: unknown };

export type ConfirmOptions = {
  title: ReactNode;
  message: ReactNode;
  onConfirm: () => void;
  caption?: string;
  cancelCaption?: string;
  color?: ButtonProps["color"];
};
