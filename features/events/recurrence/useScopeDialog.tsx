/*
 * Turns a modal into a promise, so that a caller can await the chosen scope before it sends a
 * change.
 */
import { RecurrenceScope } from "#common/recurrenceKinds.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { formButtons } from "#kit/modal/formButtons.ts";
import { EventsManageRecurrenceModal } from "./EventsManageRecurrenceModal.tsx";

type DialogTexts = { title: string; cancel: string; submit: string };

/** Asks which occurrences to change. Resolves with undefined if the dialog was closed. */
export function useScopeDialog() {
  const { open } = useModalManager();
  // Without `scopes`, the dialog offers every value of the enum.
  return ({ title, cancel, submit }: DialogTexts, scopes: RecurrenceScope[] = Object.values(RecurrenceScope)) =>
    new Promise<RecurrenceScope | undefined>((resolve) => {
      open({
        title,
        component: <EventsManageRecurrenceModal scopes={scopes} onSubmit={resolve} />,
        dialogProps: { maxWidth: "xs" },
        buttons: formButtons(cancel, submit),
        // A promise settles once, so closing after a submit does not replace the chosen scope.
        onClosed: () => resolve(undefined),
      });
    });
}
