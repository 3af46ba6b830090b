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

/**
 * Offers demo data to the owner of a new company, or only asks for a confirmation. New owners have to decide: every way to close the offer
 * without demo data starts with an empty company.
 */
export function DemoDataModal() {
  const { t } = useTranslation(["tenants", "core"]);
  const { setDemoDataMode } = useTenants();
  const { data, actions, update, close } = useCurrentModal<{ confirmationStep?: boolean } | undefined>();
  const { isProcessing, start } = useDemoDataUpdate();
  const [isConfirming, setConfirming] = useState(!!data?.confirmationStep);

  function showConfirmation() {
    setConfirming(true);
    const buttons: ModalButton[] = [
      { title: t("core:modals.defaultCancel"), action: "decline", color: "error", variant: "outlined" },
      { title: t("core:modals.defaultConfirm"), action: "confirm", variant: "contained" },
    ];
    update({ title: t("tenants:modals.demoData.confirm.title"), buttons, mergeStrategy: "rewrite" });
    actions({ confirm: () => void start(true, !!data?.confirmationStep) }, { rewrite: true });
  }
  useMountEffect(() => {
    if (isConfirming) {
      actions({ decline: close }, { rewrite: true });
      return showConfirmation();
    }
    const decline = () => {
      void setDemoDataMode({ demoData: false });
      close();
    };
    actions({ confirm: showConfirmation, decline, close: noop }, { rewrite: true });
  });

  if (isProcessing) return <DemoTexts of="modals.demoData.loading" />;
  return isConfirming ? (
    <DemoTexts of="modals.demoData.confirm" texts={confirmation} />
  ) : (
    <DemoTexts of="modals.demoData.text" texts={welcome} />
  );
}
