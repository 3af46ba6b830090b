import { createContext, use, useMemo, type ReactNode, type RefObject } from "react";
import { useModalManager } from "./ModalManagerContext.ts";
import type { ActionOptions, ModalActions, ModalPatch } from "./types.ts";

const nothing = () => {};

export type CurrentModalValue<Data = unknown> = {
  /** Id of the surrounding modal. */
  name: string;
  data: Data;
  /** Element between title and buttons. */
  body: RefObject<HTMLElement | null>;
  /** Sets a function that checks whether closing the modal would lose typed text. The user then has to confirm it. */
  setTypedTextCheck: (hasTypedText?: () => boolean) => void;
  close: () => void;
  /** Sets handlers for the modal's buttons, by the buttons' `action`. */
  actions: (actions: ModalActions, options?: ActionOptions) => void;
  /** Changes properties of the modal. */
  update: (patch: ModalPatch) => void;
};

export const CurrentModalContext = createContext<CurrentModalValue>({
  name: "",
  data: {},
  body: { current: null },
  setTypedTextCheck: nothing,
  close: nothing,
  actions: nothing,
  update: nothing,
});

/** Returns the surrounding modal, for use in its body. */
export const useCurrentModal = <Data,>() => use(CurrentModalContext) as CurrentModalValue<Data>;

type CurrentModalProviderProps = Pick<CurrentModalValue, "data" | "body" | "setTypedTextCheck"> & { id: string; children: ReactNode };

export function CurrentModalProvider({ id, data, body, setTypedTextCheck, children }: CurrentModalProviderProps) {
  const { close, actions, update } = useModalManager();
  // Memoized separately, so that they stay the same when the modal's data changes.
  const operations = useMemo<Pick<CurrentModalValue, "close" | "actions" | "update">>(
    () => ({
      close: () => close(id),
      actions: (map, options) => actions(id, map, options),
      update: (patch) => update(id, patch),
    }),
    [id, close, actions, update],
  );
  const value = useMemo<CurrentModalValue>(
    () => ({ name: id, data, body, setTypedTextCheck, ...operations }),
    [id, data, body, setTypedTextCheck, operations],
  );
  return <CurrentModalContext value={value}>{children}</CurrentModalContext>;
}
