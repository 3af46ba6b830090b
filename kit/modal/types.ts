import type { ReactElement, ReactNode } from "react";
import type { ButtonProps } from "@mui/material/Button";
import type { DialogProps } from "@mui/material/Dialog";
import type { DialogContentProps } from "@mui/material/DialogContent";
import type { RequestStatus } from "#core/requests/errors.ts";

export type ModalHandler = (id: string, action: string) => void;
export type ModalActions = Record<string, ModalHandler | ModalHandler[]>;

export type ModalButton = Omit<ButtonProps, "title" | "action"> & { title: ReactNode; action?: string };
/** Button in the modal's header. With the type "component", `icon` is rendered as it is, without a button. */
export type ModalTool = { icon: ReactElement; action?: string; type?: "component"; label?: string };

/** Configuration of a modal. */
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
  /** Actions whose buttons show a loading indicator. Defaults to all `slowActions` (RootModal.tsx); other actions have no effect here. */
  loadingActions?: string[];
  showCrossButton?: boolean;
  /** Disables the default close handler. */
  preventDefaultClose?: boolean;
  /** Called after the modal is closed, for any reason. */
  onClosed?: () => void;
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
/** `rewrite` replaces the existing handlers of the given actions. By default, the new handlers are added to them. */
export type ActionOptions = { rewrite?: boolean };

/** Change of the open modals: replaces or closes all, re-renders them, or replaces the data of one. */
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
