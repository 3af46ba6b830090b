import { useCallback } from "react";
import { useModalManager } from "./ModalManagerContext.ts";
import type { ModalConfig } from "./types.ts";

/** Opens a dialog and resolves to the selected action, or to undefined if it is dismissed, also by a button with the action "close". */
export function useQuestion() {
  const { open, close } = useModalManager();
  return useCallback(
    (config: ModalConfig) =>
      new Promise<string | undefined>((resolve) => {
        const handleAction = (id: string, action: string) => {
          resolve(action);
          close(id);
        };
        const buttonActions = (config.buttons ?? []).flatMap(({ action }) =>
          action && action !== "close" ? [[action, handleAction] as const] : [],
        );
        open({ ...config, actions: { ...Object.fromEntries(buttonActions), ...config.actions }, onClosed: () => resolve(undefined) });
      }),
    [open, close],
  );
}
