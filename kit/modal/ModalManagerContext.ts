import { createContext, use } from "react";
import type { ActionOptions, ConfirmOptions, ModalActions, ModalChange, ModalConfig, ModalPatch, OpenModal } from "./types.ts";

const nothing = () => {};

export type ModalManagerValue = {
  open: (config: ModalConfig) => string;
  close: (id: string) => void;
  closeAll: () => void;
  /** Returns a modal, or undefined if it is not open. */
  params: (id: string) => OpenModal | undefined;
  /** Sets handlers for a modal's buttons, by the buttons' `action`. */
  actions: (id: string, actions: ModalActions, options?: ActionOptions) => void;
  /** Changes properties of a modal. */
  update: (id: string, patch: ModalPatch) => void;
  confirm: (options: ConfirmOptions) => string;
  alert: (options: Pick<ConfirmOptions, "title" | "message">) => string;
  dispatch: (change: ModalChange) => void;
};

/** Default outside a manager. */
const noManager: ModalManagerValue = {
  open: () => "",
  close: nothing,
  closeAll: nothing,
  params: () => undefined,
  actions: nothing,
  update: nothing,
  confirm: () => "",
  alert: () => "",
  dispatch: nothing,
};
export const ModalManagerContext = createContext(noManager);

/** Returns the functions that open and change modals. Components that use them do not re-render when a modal changes. */
export const useModalManager = () => use(ModalManagerContext);
