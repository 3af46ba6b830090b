/*
 * Offers the actions for one hiring, each shown according to the hiring's state and the user's
 * permissions. The same menu serves cards on the board, which pass their step, and places without
 * one, where adding a comment is hidden. Comment, history and finishing are handed to functions
 * from hooks, while archiving, restoring and deleting change the hiring through `useHirings` and
 * then restore the focus.
 */
import { ArchiveRegular, ArrowUndoRegular, CommentAddRegular, DeleteRegular, FlagRegular, HistoryRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { useHirings } from "../../hirings.ts";
import { finalStepsOf, currentStepOf, type HiringStep } from "../../steps/steps.ts";
import { useCandidateOperations, type HiringEntry } from "../../store.ts";
import { useCanRead } from "../../useCanRead.ts";
import { focusHiring } from "../focusHiring.ts";
import { useFinishHiring } from "../steps/useFinishHiring.tsx";
import { useHiringHistoryDialog } from "../steps/useHiringHistoryDialog.tsx";
import { useCanChangeHiring } from "../steps/useCanChangeHiring.ts";
import { useStepNote } from "../steps/useStepNote.tsx";

type HiringActionsMenuProps = {
  hiring: HiringEntry;
  /** The card's step, if the menu belongs to a card on the board. */
  currentStep?: HiringStep;
};

/** Shows the actions for a candidate's hiring. */
export function HiringActionsMenu({ hiring, currentStep }: HiringActionsMenuProps) {
  const { t } = useTranslation("candidates");
  const { updateOrReload, remove } = useHirings();
  // Reads the candidate from the store, because the check for another active hiring needs all of
  // the candidate's hirings and not just this one.
  const { get } = useCandidateOperations();
  const finish = useFinishHiring();
  const stepNote = useStepNote();
  const showHistory = useHiringHistoryDialog();

  const { id, status, closedStatus, vacancy, candidateId } = hiring;
  // users without permission to read hirings can still open the board
  const canRead = useCanRead();
  const canWrite = useCanChangeHiring()(hiring);
  // Also decides whether the menu offers archiving or restoring. The check for another active
  // hiring runs only if this is false, since an active hiring would find itself there.
  const isActive = status === "active";
  // An archived hiring has to be restored before it can be finished, and a vacancy without final
  // steps offers nothing to finish with.
  const canFinish = isActive && !closedStatus && finalStepsOf(hiring).length > 0;
  /** Checks whether the candidate has another active hiring for the vacancy. Only one is allowed. */
  const hasOtherActiveHiring = () =>
    get(candidateId)?.linkedVacancies?.some((other) => other.status === "active" && other.vacancy?.id === vacancy?.id);

  // Entries are always created and hidden by `show`, so the conditions stay next to their actions.
  const entry = (name: string, icon: ActionsMenuItem["icon"], show: boolean, action: () => unknown): ActionsMenuItem => ({
    type: "action",
    text: t(`candidates:components.vacancyActionMenu.title.${name}`),
    icon,
    show,
    action,
  });
  // Has to run after the change, because only then is it known whether the focused element has
  // left the page.
  const keepFocus = () => focusHiring(id);
  // Sends the opposite status: an active hiring becomes `archived`, one with another status
  // becomes `active`.
  const toggleArchived = () => updateOrReload({ id, vacancyId: vacancy?.id, status: isActive ? "archived" : "active" }).then(keepFocus);
  return (
    <ActionsMenu
      id={id}
      noPadding={!!currentStep}
      items={[
        entry("addComment", <CommentAddRegular />, canWrite && !!currentStep && !currentStep.note, () =>
          stepNote.edit(hiring, currentStep!),
        ),
        entry("hiringHistory", <HistoryRegular />, canRead("linkedVacancies"), () => showHistory(hiring)),
        entry("finishHiring", <FlagRegular />, canWrite && canFinish, () =>
          finish({
            hiring,
            currentStep: currentStepOf(hiring) ?? currentStep,
            // The dialog closes only on true, so the result of the update is converted to a
            // boolean and a falsy one keeps the form open.
            send: async (values) => !!(await updateOrReload({ id, ...values })),
          }),
        ),
        isActive
          ? entry("archive", <ArchiveRegular />, canWrite, toggleArchived)
          : entry("active", <ArrowUndoRegular />, canWrite && !hasOtherActiveHiring(), toggleArchived),
        {
          ...entry("delete", <DeleteRegular />, canWrite, () => remove(id).then(keepFocus)),
          color: "error",
          isDelete: true,
          subject: vacancy?.name,
        },
      ]}
    />
  );
}
