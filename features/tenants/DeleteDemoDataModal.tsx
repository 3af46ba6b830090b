import Alert from "@mui/material/Alert";
import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { noop } from "#core/requests/errors.ts";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { useTenants } from "./store.ts";

/** The body of the modal in which the owner gives the demo data up. */
export function DeleteDemoDataModal() {
  const { t } = useTranslation("tenants");
  const { setDemoDataMode } = useTenants();
  const { name, actions, update, close } = useCurrentModal();
  const { params } = useModalManager();
  const [isProcessing, setProcessing] = useState(false);

  async function remove() {
    const { title, buttons } = params(name)!;
    setProcessing(true);
    const loading = t("tenants:modals.demoData.loading.title");
    update({ status: "loading", title: loading, buttons: [], showCrossButton: false, mergeStrategy: "rewrite" });
    actions({ close: noop, decline: noop }, { rewrite: true });
    // the page starts anew when the service is done; after a refusal the owner can try again or leave
    if (await setDemoDataMode(false)) return;
    setProcessing(false);
    update({ status: "unset", title, buttons, showCrossButton: true, mergeStrategy: "rewrite" });
    actions({ close, decline: close }, { rewrite: true });
  }
  useEffect(() => actions({ confirm: () => void remove(), decline: close }, { rewrite: true }), []);

  const texts = isProcessing ? "tenants:modals.demoData.loading" : "tenants:modals.deleteDemoData";
  return (
    <div className="flex flex-col gap-3 p-5">
      <p>{t(`${texts}.message`)}</p>
      <p>{t(`${texts}.description`)}</p>
      {isProcessing && <Alert severity="info">{t(`${texts}.alert`)}</Alert>}
    </div>
  );
}
