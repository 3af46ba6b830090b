import Alert from "@mui/material/Alert";
import type { Id } from "#common/api.ts";
import { loadNamespaces, translate } from "#core/i18n/translator.ts";
import { useEmailDialog } from "../events/public.ts";
import { useQuestion } from "#kit/modal/useQuestion.ts";
import { useAssignmentDialog, type AssignmentAnswer } from "./useAssignmentDialog.tsx";
import { isAssignment } from "./assignments.ts";
import type { AutomationEntry } from "./rules.ts";

/** The user's decision on one automation of a step. */
export type AutomationAnswer = {
  id: Id;
  enable: boolean;
  targetType: "steps" | "vacancy_steps";
  targetId: Id;
  entityId?: Id;
  additional?: Record<string, unknown>;
};

/** The candidate who enters the step. */
type Person = { id: Id; name: string; email?: string | null };
type Step = { id: Id; automations?: AutomationEntry[] | null };
/** The automations of a step, and the record to which they belong. */
export type StepAutomations = Pick<AutomationAnswer, "targetType" | "targetId"> & { automations: AutomationEntry[] };

/** Returns the automations that a vacancy defines for its step, or the step's default ones if it defines none. */
export function automationsOfStep(vacancyStep: Step & { step?: Step | null }): StepAutomations {
  const { step } = vacancyStep;
  const isDefinedByVacancy = !!vacancyStep.automations?.length || !step;
  const target = isDefinedByVacancy ? vacancyStep : step;
  return {
    targetType: isDefinedByVacancy ? "vacancy_steps" : "steps",
    targetId: target.id,
    automations: (target.automations ?? []).toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0)),
  };
}

const texts = "automations:modals.archivations.automationsApply";

/**
 * Asks about the automations of a step one by one before a candidate enters the step. Resolves with the value for `automationParams`, or
 * with undefined if the user left the page: then the candidate must not be moved.
 */
export function useAutomationsApply() {
  const ask = useQuestion();
  const confirmAssignment = useAssignmentDialog();
  const confirmEmail = useEmailDialog();

  async function confirmArchivation(name: string): Promise<AssignmentAnswer | undefined> {
    // the texts are only needed if there is something to confirm
    await loadNamespaces("automations");
    const action = await ask({
      title: translate(`${texts}.title`),
      component: (
        <Alert severity="info" variant="outlined" className="mx-5 mt-1 mb-5">
          {translate(`${texts}.alert.apply`, { name })}
        </Alert>
      ),
      // an answer is required, so neither Escape nor a click outside closes the dialog
      preventDefaultClose: true,
      showCrossButton: false,
      buttons: [
        { title: translate(`${texts}.button.cancel`), action: "cancel", color: "error", variant: "outlined" },
        { title: translate(`${texts}.button.apply`), action: "apply", color: "info", variant: "outlined" },
      ],
    });
    return action === undefined ? undefined : { enable: action === "apply" };
  }

  /** Asks about one automation. Delayed archiving is not confirmed: the service schedules it in any case. */
  async function confirmAutomation(automation: AutomationEntry, person: Person): Promise<AssignmentAnswer | undefined> {
    const { type, archivation } = automation;
    if (type === "mail") return confirmEmail({ automation, person });
    if (isAssignment(type)) return confirmAssignment({ automation: { ...automation, type }, person });
    return archivation?.rule === "immediately" ? confirmArchivation(person.name) : { enable: false };
  }

  return async ({ automations, targetType, targetId }: StepAutomations, person: Person) => {
    const answers: AutomationAnswer[] = [];
    for (const automation of automations) {
      const answer = await confirmAutomation(automation, person);
      if (!answer) return undefined;
      answers.push({ id: automation.id, targetType, targetId, ...answer, ...(answer.enable && { entityId: person.id }) });
    }
    return answers;
  };
}
