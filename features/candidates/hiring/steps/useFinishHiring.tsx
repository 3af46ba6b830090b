import { useTranslation } from "react-i18next";
import { useModalOperations } from "#kit/modal/ModalManagerContext.ts";
import { FinishHiringForm, type FinishHiringProps } from "./FinishHiringForm.tsx";

const texts = "candidates:modals.finishHiring";

/** Asks how a hiring ends and lets the caller send it. Gives true once that is done, and false when the dialog went without. */
export function useFinishHiring() {
  const { t } = useTranslation("candidates");
  const { open } = useModalOperations();
  return ({ send, ...props }: FinishHiringProps) =>
    new Promise<boolean>((resolve) => {
      let isDone = false;
      open({
        title: t(`${texts}.title`),
        component: <FinishHiringForm {...props} send={async (values) => (isDone = await send(values))} />,
        buttons: [
          { title: t(`${texts}.buttons.cancel`), action: "close", color: "error", variant: "outlined" },
          { title: t(`${texts}.buttons.submit`), action: "submit", variant: "contained" },
        ],
        onGone: () => resolve(isDone),
      });
    });
}
