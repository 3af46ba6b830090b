import { createContext, use, useMemo, type ReactNode } from "react";
import { useModalManager } from "./ModalManagerContext.ts";
import type { ActionOptions, ModalActions, ModalPatch } from "./types.ts";

const nothing = () => {};

export type CurrentModalValue<Data = unknown> = {
  /** The id of the modal that the caller stands in. */
  name: string;
  data: Data;
  close: () => void;
  actions: (actions: ModalActions, options?: ActionOptions) => void;
  update: (patch: ModalPatch) => void;
};

export const CurrentModalContext = createContext<CurrentModalValue>({
  name: "",
  data: {},
  close: nothing,
  actions: nothing,
  update: nothing,
});

/** The body of a modal reaches its own window through this. */
export const useCurrentModal = <Data,>() => use(CurrentModalContext) as CurrentModalValue<Data>;

export function CurrentModalProvider({ id, data, children }: { id: string; data: unknown; children: ReactNode }) {
  const { close, actions, update } = useModalManager();
  const value = useMemo<CurrentModalValue>(
    () => ({
      name: id,
      data,
      close: () => close(id),
      actions: (map, options) => actions(id, map, options),
      update: (patch) => update(id, patch),
    }),
    [id, data, close, actions, update],
  );
  return <CurrentModalContext value={value}>{children}</CurrentModalContext>;
}
