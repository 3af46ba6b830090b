/*
 * Opens a modal dialog about emailing a candidate and turns its outcome into a promise. The hook
 * takes `open` from the modal manager and returns an async function, which loads the translations,
 * picks the buttons according to `emailProblem` and then passes the question on to the lazily
 * loaded form. The form's answer and the closing of the dialog settle the same promise.
 */
import { Suspense } from "react";
import { loadNamespaces, translate } from "#core/i18n/translator.ts";
import { lazyNamed } from "#core/lazy.ts";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import type { ModalButton } from "#kit/modal/types.ts";
import { emailProblem, emailProblems, type EmailAnswer, type EmailQuestion } from "./email.ts";

export const MailAutomationsApplyModal = lazyNamed(() => import("./MailAutomationsApplyModal.tsx"), "MailAutomationsApplyModal");

const texts = "events:modals.mail.automationsApply";

/** Asks whether to send an email to a candidate. Resolves with undefined if the dialog closes without an answer. */
export function useEmailDialog() {
  const { open } = useModalManager();
  return async (question: EmailQuestion) => {
    // The button and dialog titles below are translated immediately, outside any component, so
    // their texts have to be loaded first.
    await loadNamespaces("events");
    const problem = emailProblem(question);
    const decline: ModalButton = { title: translate(`${texts}.button.cancel`), action: "cancel", color: "error", variant: "outlined" };
    const apply: ModalButton = { title: translate(`${texts}.button.apply`), action: "submit", color: "info", variant: "outlined" };
    // without a recipient there is nothing to decide, so the dialog can simply be closed
    const needsDecision = problem !== emailProblems.noRecipient;
    // With incomplete settings the user can only decline. Without a recipient this list is not
    // used at all.
    const decisionButtons = problem ? [decline] : [decline, apply];
    return new Promise<EmailAnswer | undefined>((resolve) =>
      open({
        title: translate(`${texts}.title`),
        component: (
          <Suspense fallback={<Spinner className="mx-auto flex my-10" />}>
            <MailAutomationsApplyModal {...question} onSubmit={resolve} />
          </Suspense>
        ),
        preventDefaultClose: true,
        showCrossButton: !needsDecision,
        buttons: needsDecision ? decisionButtons : [],
        // A promise settles once, so this changes nothing if `onSubmit` has already delivered an
        // answer.
        onClosed: () => resolve(undefined),
      }),
    );
  };
}
