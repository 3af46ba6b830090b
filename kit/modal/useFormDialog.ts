import { useCallback, type ReactNode } from "react";
import { useModalManager } from "./ModalManagerContext.ts";
import type { ModalConfig } from "./types.ts";

type Send<V> = (values: V) => Promise<boolean>;
type FormDialog<V> = Omit<ModalConfig, "component" | "onClosed"> & {
  /** Renders the form, which stays open until sending succeeds. */
  form: (send: Send<V>) => ReactNode;
  send: Send<V>;
};

/** Opens a dialog with a form. Resolves to true if it was sent, and to false if it was cancelled. */
export function useFormDialog() {
  const { open } = useModalManager();
  return useCallback(
    <V>({ form, send, ...config }: FormDialog<V>) =>
      new Promise<boolean>((resolve) => {
        let sent: Promise<boolean> | undefined;
        open({
          ...config,
          component: form((values) => (sent = send(values))),
          // A dialog that is closed while sending resolves with the response.
          onClosed: () => resolve(sent ?? false),
        });
      }),
    [open],
  );
}
