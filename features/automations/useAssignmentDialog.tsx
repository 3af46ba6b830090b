import { Suspense } from "react";
import { loadNamespaces, translate } from "#core/i18n/translator.ts";
import { lazyNamed } from "#core/lazy.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import type { AssignmentFormProps } from "./AssignmentForm.tsx";
import { assignments } from "./assignments.ts";
import type { AutomationAnswer } from "./useConfirmAutomations.tsx";

const AssignmentForm = lazyNamed(() => import("./AssignmentForm.tsx"), "AssignmentForm");

/** Whether to assign a form or test, and if so, which one and with which email. */
export type AssignmentAnswer = Pick<AutomationAnswer, "enable" | "additional">;

/** Asks whether to assign a step's form or test. Resolves with undefined if the user left the page. */
export function useAssignmentDialog() {
  const { open } = useModalManager();
  return async (props: AssignmentFormProps) => {
    const { namespace } = assignments[props.automation.type];
    const texts = `${namespace}:modals.automationsApply`;
    await loadNamespaces(namespace, "automations");
    return new Promise<AssignmentAnswer | undefined>((resolve) =>
      open({
        title: translate(`${texts}.title`),
        component: (
          <Suspense fallback={<div className="h-40" />}>
            <AssignmentForm {...props} onAnswer={resolve} />
          </Suspense>
        ),
        // an answer is required, so neither Escape nor a click outside closes the dialog
        preventDefaultClose: true,
        showCrossButton: false,
        dialogProps: { maxWidth: "sm", fullWidth: true },
        buttons: [
          { title: translate(`${texts}.button.cancel`), action: "cancel", color: "error", variant: "outlined" },
          { title: translate(`${texts}.button.apply`), action: "submit", color: "info", variant: "outlined" },
        ],
        onClosed: () => resolve(undefined),
      }),
    );
  };
}
