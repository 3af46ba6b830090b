import { Suspense } from "react";
import { loadNamespaces, translate } from "#core/i18n/translator.ts";
import { lazyNamed } from "#core/lazy.ts";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import type { ModalButton } from "#kit/modal/types.ts";
import { emailProblem, type EmailAnswer, type EmailQuestion } from "./email.ts";

export const MailAutomationsApplyModal = lazyNamed(() => import("./MailAutomationsApplyModal.tsx"), "MailAutomationsApplyModal");

const texts = "events:modals.mail.automationsApply";

/** Asks whether to send an email to a candidate. Resolves with undefined if the user left the page. */
export function useEmailDialog() {
  const { open } = useModalManager();
  return async (question: EmailQuestion) => {
    await loadNamespaces("events");
    const problem = emailProblem(question);
    const decline: ModalButton = { title: translate(`${texts}.button.cancel`), action: "cancel", color: "error", variant: "outlined" };
    const apply: ModalButton = { title: translate(`${texts}.button.apply`), action: "submit", color: "info", variant: "outlined" };
    return new Promise<EmailAnswer | undefined>((resolve) =>
      open({
        title: translate(`${texts}.title`),
        component: (
          <Suspense fallback={<Spinner className="mx-auto flex my-10" />}>
            <MailAutomationsApplyModal {...question} onSubmit={resolve} />
          </Suspense>
        ),
        // an answer is required, unless there is nothing to decide
        preventDefaultClose: true,
        showCrossButton: problem === "error",
        buttons: problem === "error" ? [] : problem ? [decline] : [decline, apply],
        onClosed: () => resolve(undefined),
      }),
    );
  };
}
