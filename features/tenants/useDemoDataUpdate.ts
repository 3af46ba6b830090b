import { useState } from "react";
import { useTranslation } from "react-i18next";
import { noop } from "#core/requests/errors.ts";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { useTenants } from "./store.ts";

/**
 * Returns a function that creates or deletes the demo data. The modal cannot be closed until the page reloads with the new data. If the
 * request fails, the modal returns to its previous state, so that the owner can try again or close it.
 */
export function useDemoDataUpdate() {
  const { t } = useTranslation("tenants");
  const { setDemoDataMode } = useTenants();
  const { name: modalId, actions: setActions, update: updateModal } = useCurrentModal();
  const { params: findModal } = useModalManager();
  const [isProcessing, setProcessing] = useState(false);

  async function start({ demoData, isReplacing = false }: { demoData: boolean; isReplacing?: boolean }) {
    const { title, buttons, showCrossButton, actions: handlers } = findModal(modalId)!;
    setProcessing(true);
    const loading = t("tenants:modals.demoData.loading.title");
    updateModal({ status: "loading", title: loading, buttons: [], showCrossButton: false, mergeStrategy: "rewrite" });
    setActions({ close: noop, decline: noop }, { rewrite: true });
    const isStarted = await setDemoDataMode({ demoData, isReplacing });
    if (isStarted) return;
    setProcessing(false);
    updateModal({ status: "unset", title, buttons, showCrossButton, mergeStrategy: "rewrite" });
    setActions(handlers, { rewrite: true });
  }
  return { isProcessing, start };
}
