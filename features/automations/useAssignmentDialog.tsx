import { Suspense } from "react";
import { loadNamespaces, translate } from "#core/i18n/translator.ts";
import { lazyNamed } from "#core/lazy.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import type { AssignmentFormProps } from "./AssignmentForm.tsx";
import { assignments } from "./assignments.ts";
import type { AutomationAnswer } from "./useAutomationsApply.tsx";

const AssignmentForm = lazyNamed(() => import("./AssignmentForm.tsx"), "AssignmentForm");

/** Whether it is to be assigned, and if so what, and with which letter. */
export type AssignmentAnswer = Pick<AutomationAnswer, "enable" | "additional">;

/** Asks whether somebody is to get the form or test of a step, and waits for the answer; there is none when the page was left. */
export function useAssignmentDialog() {
  const { open } = useModalManager();
  return async (props: AssignmentFormProps) => {
    const { words } = assignments[props.automation.type];
    const texts = `${words}:modals.automationsApply`;
    await loadNamespaces(words, "automations");
    return new Promise<AssignmentAnswer | undefined>((resolve) =>
      open({
        title: translate(`${texts}.title`),
        component: (
          <Suspense fallback={<div className="h-40" />}>
            <AssignmentForm {...props} onAnswer={resolve} />
          </Suspense>
        ),
        // an answer is needed: neither a click beside the dialog nor Escape gives one
        preventDefaultClose: true,
        showCrossButton: false,
        dialogProps: { maxWidth: "sm", fullWidth: true },
        buttons: [
          { title: translate(`${texts}.button.cancel`), action: "cancel", color: "error", variant: "outlined" },
          { title: translate(`${texts}.button.apply`), action: "submit", color: "info", variant: "outlined" },
        ],
        onGone: () => resolve(undefined),
      }),
    );
  };
}
