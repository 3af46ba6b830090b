/*
 * Keeps the list of open modals and offers functions to open, change and close them through a
 * context. The functions work on a ref that holds the newest list and then copy it into state, so
 * they stay the same while the list changes and the page need not re-render. Questions and notices
 * are ordinary modals with a ready-made body and buttons. The code that draws the dialogs is
 * loaded separately, and is rendered only while a modal is open.
 */
import { Suspense, useEffect, useMemo, useRef, useState, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import { layers } from "../theme/layers.ts";
import { addActions, applyChange, createModal, patchModal } from "./modalList.ts";
import { ModalManagerContext, type ModalManagerValue } from "./ModalManagerContext.ts";
import { useDoubleClickGuard } from "./useDoubleClickGuard.ts";
import type { ActionOptions, ModalActions, ModalChange, ModalConfig, ModalPatch, OpenModal } from "./types.ts";

const RootModal = lazyNamed(() => import("./RootModal.tsx"), "RootModal");

const renderMessage = (message: ReactNode) => <div className="px-5 pt-1 pb-5 text-text">{message}</div>;

/** Returns the open modals, and the functions that open, change and close them. */
function useOpenModals() {
  const [list, setList] = useState<OpenModal[]>([]);
  // Handlers use the latest list, not the one of their render.
  const latest = useRef(list);

  const operations = useMemo(() => {
    // Each change of the list goes through here. Closed modals are determined before the ref is
    // replaced, and their `onClosed` runs last, so a handler that opens another modal already
    // builds on the new list. Going from a, b to a calls only b's handler.
    const publish = (next: OpenModal[]) => {
      const closed = latest.current.filter(({ id }) => !next.some((modal) => modal.id === id));
      latest.current = next;
      setList(next);
      for (const { onClosed } of closed) onClosed?.();
    };
    const params = (id: string) => latest.current.find((modal) => modal.id === id);
    // Modals with other ids keep their object identity. An unknown id changes no modal.
    const change = (id: string, apply: (modal: OpenModal) => OpenModal) =>
      publish(latest.current.map((modal) => (modal.id === id ? apply(modal) : modal)));
    function close(id: string) {
      // The check makes a repeated close harmless: the second call finds no modal and publishes
      // nothing.
      if (params(id)) publish(latest.current.filter((modal) => modal.id !== id));
    }
    function closeAll() {
      if (latest.current.length > 0) publish([]);
    }

    function open(config: ModalConfig) {
      const existing = config.id && params(config.id);
      // The modal that is already open wins, and the new configuration is ignored.
      if (existing) return existing.id;
      const opened = createModal(config, close);
      publish([...latest.current, opened]);
      return opened.id;
    }
    return {
      open,
      close,
      params,
      closeAll,
      actions: (id: string, actions: ModalActions, options?: ActionOptions) => change(id, (modal) => addActions(modal, actions, options)),
      update: (id: string, patch: ModalPatch) => change(id, (modal) => patchModal(modal, patch)),
      dispatch: (listChange: ModalChange) => publish(applyChange(latest.current, listChange)),
    };
  }, []);
  return { list, operations };
}

export function ModalManager({ children }: { children: ReactNode }) {
  const { t } = useTranslation("core");
  const { list, operations } = useOpenModals();
  // Fetches the dialog code in advance, so that the first modal does not have to wait for it.
  useEffect(() => loadWhenIdle(RootModal.preload), []);
  useDoubleClickGuard();

  // Changes only with the translation function, not when modals open or close.
  const value = useMemo<ModalManagerValue>(
    () => ({
      ...operations,
      confirm({ title, message, onConfirm, caption, cancelCaption, color = "primary" }) {
        return operations.open({
          title,
          component: renderMessage(message),
          actions: {
            // The result of `onConfirm` is not awaited, so the dialog closes at once even if the
            // work continues. If it throws, the dialog stays open.
            confirm: (id) => {
              onConfirm();
              operations.close(id);
            },
          },
          buttons: [
            { title: cancelCaption ?? t("core:modals.defaultCancel"), action: "close", color: "error", variant: "outlined" },
            { title: caption ?? t("core:modals.defaultConfirm"), action: "confirm", color, variant: "contained" },
          ],
        });
      },
      alert: ({ title, message }) =>
        operations.open({
          title,
          component: renderMessage(message),
          buttons: [{ title: t("core:modals.defaultClose"), action: "close", color: "error", variant: "outlined" }],
        }),
    }),
    [operations, t],
  );

  return (
    <ModalManagerContext value={value}>
      {children}
      {/* Dialogs are rendered in portals, so this element is empty unless their code fails to load. It then contains the error. */}
      <div
        className="fixed bottom-5 left-1/2 -translate-x-1/2 rounded-lg border border-line-raised bg-raised shadow-float empty:hidden"
        style={{ zIndex: layers.dialog }}
      >
        <Suspense>{list.length > 0 && <RootModal list={list} />}</Suspense>
      </div>
    </ModalManagerContext>
  );
}
