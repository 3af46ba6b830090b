import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useMountEffect } from "#core/hooks/useChangeEffect.ts";
import { noop } from "#core/requests/errors.ts";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import type { ModalButton } from "#kit/modal/types.ts";
import { DemoTexts } from "./DemoTexts.tsx";
import { useTenants } from "./store.ts";
import { useDemoDataUpdate } from "./useDemoDataUpdate.ts";

const welcome = ["greeting", "question", "description", "alt"];
const confirmation = ["message", "description", "loss"];

type DemoDataModalData = {
  /** Whether the demo data may replace existing records. Shows only the confirmation, without the offer. */
  confirmationStep: boolean;
};

/** Offers demo data to the owner of a new company, followed by a confirmation. */
export function DemoDataModal() {
  const { t } = useTranslation(["tenants", "core"]);
  const { setDemoDataMode } = useTenants();
  const { data, actions, update, close } = useCurrentModal<DemoDataModalData | undefined>();
  const isReplacing = !!data?.confirmationStep;
  const { isProcessing, start } = useDemoDataUpdate();
  const [isConfirming, setConfirming] = useState(isReplacing);

  function showConfirmation() {
    setConfirming(true);
    const buttons: ModalButton[] = [
      { title: t("core:modals.defaultCancel"), action: "decline", color: "error", variant: "outlined" },
      { title: t("core:modals.defaultConfirm"), action: "confirm", variant: "contained" },
    ];
    update({ title: t("tenants:modals.demoData.confirm.title"), buttons, mergeStrategy: "rewrite" });
    // only the confirm button gets another handler; the decline button keeps its own
    actions({ confirm: () => void start({ demoData: true, isReplacing }) }, { rewrite: true });
  }
  function startWithoutData() {
    void setDemoDataMode({ demoData: false });
    close();
  }
  useMountEffect(() => {
    if (isReplacing) {
      actions({ decline: close }, { rewrite: true });
      showConfirmation();
    } else {
      // new owners have to decide, so only the buttons close the offer
      actions({ confirm: showConfirmation, decline: startWithoutData, close: noop }, { rewrite: true });
    }
  });

  if (isProcessing) return <DemoTexts of="modals.demoData.loading" />;
  return isConfirming ? (
    <DemoTexts of="modals.demoData.confirm" texts={confirmation} />
  ) : (
    <DemoTexts of="modals.demoData.text" texts={welcome} />
  );
}
