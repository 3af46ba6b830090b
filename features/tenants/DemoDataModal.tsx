import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { noop } from "#core/requests/errors.ts";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import type { ModalButton } from "#kit/modal/types.ts";
import { DemoTexts } from "./DemoTexts.tsx";
import { useTenants } from "./store.ts";
import { useDemoDataUpdate } from "./useDemoDataUpdate.ts";

const offerTexts = ["greeting", "question", "description", "alt"];
const confirmationTexts = ["message", "description", "loss"];

type DemoDataModalData = {
  /** Set in the settings, where the demo data can replace existing records. The modal then starts with the confirmation. */
  confirmationStep: boolean;
};

/** Offers demo data to the owner of a new company, followed by a confirmation. */
export function DemoDataModal() {
  const { t } = useTranslation(["tenants", "core"]);
  const { setDemoDataMode } = useTenants();
  const { data, actions: setActions, update: updateModal, close } = useCurrentModal<DemoDataModalData | undefined>();
  const isReplacing = !!data?.confirmationStep;
  const { isProcessing, start } = useDemoDataUpdate();
  const [isConfirming, setConfirming] = useState(isReplacing);

  function showConfirmation() {
    setConfirming(true);
    const buttons: ModalButton[] = [
      { title: t("core:modals.defaultCancel"), action: "decline", color: "error", variant: "outlined" },
      { title: t("core:modals.defaultConfirm"), action: "confirm", variant: "contained" },
    ];
    updateModal({ title: t("tenants:modals.demoData.confirm.title"), buttons, mergeStrategy: "rewrite" });
    const confirm = () => void start({ demoData: true, isReplacing });
    setActions({ confirm, decline: isReplacing ? close : startWithoutData }, { rewrite: true });
  }
  function startWithoutData() {
    void setDemoDataMode({ demoData: false });
    close();
  }
  useMountEffect(() => {
    // new owners have to decide, so only the buttons close the offer
    if (!isReplacing) setActions({ confirm: showConfirmation, decline: startWithoutData, close: noop }, { rewrite: true });
    else showConfirmation();
  });

  if (isProcessing) return <DemoTexts of="modals.demoData.loading" />;
  return isConfirming ? (
    <DemoTexts of="modals.demoData.confirm" texts={confirmationTexts} />
  ) : (
    <DemoTexts of="modals.demoData.text" texts={offerTexts} />
  );
}
