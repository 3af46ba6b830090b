/*
 * Ties the buttons of the current modal to the deletion: confirming starts an update with demoData
 * set to false, and declining closes the modal.
 */
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { DemoTexts } from "./DemoTexts.tsx";
import { useDemoDataUpdate } from "./useDemoDataUpdate.ts";

/** Content of the modal in which the owner deletes the demo data. */
export function DeleteDemoDataModal() {
  const { actions: setActions, close } = useCurrentModal();
  const { isProcessing, start } = useDemoDataUpdate();
  useMountEffect(() => setActions({ confirm: () => void start({ demoData: false }), decline: close }, { rewrite: true }));
  // While the update runs, the loading texts take the place of the question.
  return isProcessing ? <DemoTexts of="modals.demoData.loading" /> : <DemoTexts of="modals.deleteDemoData" hasNotice={false} />;
}
