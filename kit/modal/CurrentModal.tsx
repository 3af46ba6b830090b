import { createContext, use, useMemo, type ReactNode, type RefObject } from "react";
import { useModalManager } from "./ModalManagerContext.ts";
import type { ActionOptions, ModalActions, ModalPatch } from "./types.ts";

const nothing = () => {};

export type CurrentModalValue<Data = unknown> = {
  /** The id of the modal that the caller stands in. */
  name: string;
  data: Data;
  /** What the window shows between its title and its buttons. */
  body: RefObject<HTMLElement | null>;
  /** Lets the body tell whether closing the modal would lose what was typed, which is asked about. */
  guard: (holdsTyped?: () => boolean) => void;
  close: () => void;
  actions: (actions: ModalActions, options?: ActionOptions) => void;
  update: (patch: ModalPatch) => void;
};

export const CurrentModalContext = createContext<CurrentModalValue>({
  name: "",
  data: {},
  body: { current: null },
  guard: nothing,
  close: nothing,
  actions: nothing,
  update: nothing,
});

/** The body of a modal reaches its own window through this. */
export const useCurrentModal = <Data,>() => use(CurrentModalContext) as CurrentModalValue<Data>;

type CurrentModalProviderProps = Pick<CurrentModalValue, "data" | "body" | "guard"> & { id: string; children: ReactNode };

export function CurrentModalProvider({ id, data, body, guard, children }: CurrentModalProviderProps) {
  const { close, actions, update } = useModalManager();
  // the same ones also when the window gets other data
  const operations = useMemo<Pick<CurrentModalValue, "close" | "actions" | "update">>(
    () => ({
      close: () => close(id),
      actions: (map, options) => actions(id, map, options),
      update: (patch) => update(id, patch),
    }),
    [id, close, actions, update],
  );
  const value = useMemo<CurrentModalValue>(() => ({ name: id, data, body, guard, ...operations }), [id, data, body, guard, operations]);
  return <CurrentModalContext value={value}>{children}</CurrentModalContext>;
}
