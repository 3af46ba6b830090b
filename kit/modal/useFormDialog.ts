import { useCallback, type ReactNode } from "react";
import { useModalManager } from "./ModalManagerContext.ts";
import type { ModalConfig } from "./types.ts";

type Send<V> = (values: V) => Promise<boolean>;
type FormDialog<V> = Omit<ModalConfig, "component" | "onGone"> & {
  /** The form, which stays open with all that was typed until sending gives true. */
  form: (send: Send<V>) => ReactNode;
  send: Send<V>;
};

/** Opens a dialog with a form and waits: true once it was sent, false when the dialog went without. */
export function useFormDialog() {
  const { open } = useModalManager();
  return useCallback(
    <V>({ form, send, ...config }: FormDialog<V>) =>
      new Promise<boolean>((resolve) => {
        let sent: Promise<boolean> | undefined;
        open({
          ...config,
          component: form((values) => (sent = send(values))),
          // closed while it is being sent, it tells when that has ended
          onGone: () => resolve(sent ?? false),
        });
      }),
    [open],
  );
}
