import { createContext, use } from "react";
import type { ActionOptions, ConfirmOptions, ModalActions, ModalChange, ModalConfig, ModalPatch, OpenModal } from "./types.ts";

const nothing = () => {};

export type ModalManagerValue = {
  /** Oldest first; the last one lies on top. */
  list: OpenModal[];
  open: (config: ModalConfig) => string;
  close: (id: string) => void;
  closeAll: () => void;
  params: (id: string) => OpenModal | undefined;
  actions: (id: string, actions: ModalActions, options?: ActionOptions) => void;
  update: (id: string, patch: ModalPatch) => void;
  confirm: (options: ConfirmOptions) => string;
  alert: (options: Pick<ConfirmOptions, "title" | "message">) => string;
  dispatch: (change: ModalChange) => void;
};

/** What there is outside the manager. */
const noManager: ModalManagerValue = {
  list: [],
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

/** Opens and changes modals from anywhere on the page. */
export const useModalManager = () => use(ModalManagerContext);

export const ModalOperationsContext =
  createContext<Pick<ModalManagerValue, "open" | "close" | "closeAll" | "params" | "dispatch">>(noManager);

/** The same for the many who only open modals: they are not drawn again with every change of one. */
export const useModalOperations = () => use(ModalOperationsContext);
