import type { AutomationType } from "#common/records/automation.ts";
import type { HiringStepStatus } from "#common/records/candidateHiring.ts";
import type { useHiringHistory } from "../../histories.ts";
import type { Stage } from "../../steps/steps.ts";

export type HistoryEntry = ReturnType<typeof useHiringHistory>["list"][number];

/** The payloads of history entries by type. */
export type StepPayload = { status?: HiringStepStatus; note?: string | null };
export type AutomationPayload = {
  automation_id: string;
  enable?: boolean;
  targetType: "steps" | "vacancy_steps";
  targetId: string;
  type?: AutomationType;
  /** Whether the automation includes an email. */
  neededSendMail?: boolean;
  /** Whether the email was sent. */
  mailSend?: boolean;
  templateName?: string | null;
  theme?: string | null;
  messageAccountEmail?: string | null;
  surveyName?: string;
  quizName?: string;
  archivationRule?: string;
};
export const payloadOf = <P extends StepPayload | AutomationPayload>({ payload }: HistoryEntry) => (payload ?? {}) as P;

const statuses = ["pending", "success", "reject", "unset"] as const satisfies HiringStepStatus[];
const noteOf = (entry?: HistoryEntry) => (entry && payloadOf<StepPayload>(entry).note) || "";

/** Groups the history of a step by status and by automation. `entries` are sorted newest first. */
export function stepHistory({ step, hiringStep, vacancyStep }: Stage, entries: HistoryEntry[]) {
  const changes = entries.filter(({ field, newValue }) => field === "steps" && !!hiringStep && newValue === hiringStep.id);
  const statusChanges = statuses.flatMap((status) => {
    const matching = changes.filter((entry) => payloadOf<StepPayload>(entry).status === status);
    // for a step that was entered several times, the start is the oldest entry, and the result the newest one
    const index = status === "pending" ? matching.length - 1 : 0;
    const first = matching[index];
    return first ? [{ status, first, others: matching.toSpliced(index, 1) }] : [];
  });

  const groups = new Map<string, HistoryEntry[]>();
  for (const entry of entries.toReversed()) {
    const { automation_id, enable, targetType, targetId } = payloadOf<AutomationPayload>(entry);
    const stepId = targetType === "vacancy_steps" ? vacancyStep?.id : step.id;
    if (entry.field !== "automations" || targetId !== stepId) continue;
    const key = `${automation_id} ${enable === true}`;
    const group = groups.get(key) ?? [];
    // moves the group to the end, so that the groups are sorted by their latest entries
    groups.delete(key);
    groups.set(key, [...group, entry]);
  }

  // the latest change of the note; not returned if it removed the note
  const noteChange = changes.find((entry, index) => noteOf(entry) !== noteOf(changes[index + 1]));
  return { statusChanges, automations: [...groups.values()], noteChange: noteOf(noteChange) ? noteChange : undefined };
}
