/*
 * Renders the past of one hiring as nested rows: a head with the candidate and the time taken,
 * then a row for each step with its status changes, automations and latest note below.
 * `HiringHistory` loads the entries and, if its steps are missing, the full hiring, and shows
 * either the steps or a reload prompt. `useStageRow` closes over the loaded entries and returns
 * the function that turns one stage into a row. The sorting and grouping happen in `stepHistory`,
 * whose order the rows keep.
 */
import { CommentRegular, MailRegular, PersonRegular } from "@fluentui/react-icons";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { Candidate } from "#common/records/candidate.ts";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useRecord } from "#core/records/useRecords.ts";
import { automationTypeIcons } from "#features/automations/public.ts";
import { InfoRows, type InfoBoxRow } from "#kit/card/InfoBoxRow.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { useListPhase } from "#kit/list/useListPhase.ts";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { DateTimeText } from "#kit/text/DateTimeText.tsx";
import { ShowMoreText } from "#kit/text/ShowMoreText.tsx";
import { TimeDistanceText } from "#kit/text/TimeDistanceText.tsx";
import { useHiringHistory } from "../../histories.ts";
import { useHiring, useHirings } from "../../hirings.ts";
import { useCandidateUpdates } from "../../history/useCandidateUpdates.ts";
import { currentStepOf, stepsOf, type Stage } from "../../steps/steps.ts";
import type { HiringEntry } from "../../store.ts";
import { stepHistory, payloadOf, type AutomationPayload, type HistoryEntry, type StepPayload } from "./history.ts";
import { StepStatusIcon } from "./StepStatusIcon.tsx";

const texts = "candidates:modals.hiringHistory";
/** Centres small icons below the icons of the steps. */
const smallIconProps = { iconWrapperClassName: "w-5 justify-center", subListClassName: "pl-8" };

/** Shows how long a hiring has taken and what happened on each step. */
export function HiringHistory({ hiring: initialHiring }: { hiring: HiringEntry }) {
  const { t } = useTranslation("candidates");
  const { timezone } = useTimezone();
  // The entry found by id wins over the prop, which may be a board card without `linkedSteps`. The
  // prop remains the fallback while nothing is found.
  const hiring = useHiring(initialHiring.id) ?? initialHiring;
  const person = useRecord<Candidate & { name: string }>("candidate", hiring.candidateId);
  // `background`: an error does not replace the page
  const { list, status, load } = useHiringHistory({ list: hiring.id, background: true });
  const { load: loadHiring } = useHirings();
  // Kept apart from the status of the history list because the two requests can fail independently
  // of each other.
  const [hasHiringFailed, setHiringFailed] = useState(false);
  const phase = useListPhase(list.length, status);
  const rowOf = useStageRow(list);
  useCandidateUpdates(hiring.candidateId, load);
  async function loadAll() {
    // Not awaited, so the request for the hiring below starts without waiting for the history.
    void load();
    // cards of the board include only the current step
    if (!hiring.linkedSteps) setHiringFailed(!(await loadHiring(hiring.id)));
  }
  useMountEffect(() => void loadAll());
  // Without a current step, the head falls back to the icon and text of an ordinary process step.
  const type = currentStepOf(hiring)?.step?.type ?? "process";
  // an archived hiring without an outcome ended with its last change
  const endedAt = hiring.closedAt ?? (hiring.status === "archived" ? hiring.updatedAt : undefined);
  // A failure of either request replaces only the step rows. The candidate and the duration stay
  // visible, since they don't depend on the history. Reloading repeats the history request, and
  // the one for the hiring if its steps are still missing.
  return (
    <div className="px-2 pb-3">
      <InfoRows
        className="grid-cols-1"
        list={[
          { ...smallIconProps, icon: PersonRegular, tooltip: t(`${texts}.iconTooltip.candidate`), text: person?.name },
          {
            icon: <StepStatusIcon status="pending" type={type} isAnimated={false} title={t(`${texts}.iconTooltip.step`)} />,
            text: (
              <>
                {t(`${texts}.text.${type}`)} (
                <TimeDistanceText value={hiring.createdAt} refDate={endedAt} timezone={timezone} />)
              </>
            ),
          },
          { divider: true },
        ]}
      />
      {phase === "failed" || hasHiringFailed ? (
        <EmptyList isFailed onReload={() => void loadAll()} />
      ) : (
        <InfoRows className="grid-cols-1" list={stepsOf(hiring).map(rowOf)} />
      )}
    </div>
  );
}

/** Returns a function that shows a step's history in a list row. */
function useStageRow(entries: HistoryEntry[]) {
  const { t } = useTranslation(["candidates", "automations"]);
  const { timezone } = useTimezone();
  const timeAndAuthor = ({ createdAt, createdBy }: HistoryEntry) => ({
    text: <DateTimeText value={createdAt} timezone={timezone} />,
    subtext: createdBy?.name,
  });

  // Expects a group from `stepHistory`: entries of one automation with the same decision, oldest
  // first.
  function automationRow(group: HistoryEntry[]): InfoBoxRow {
    // Groups are created together with their first entry, so they are never empty and the last
    // element exists.
    const newest = group.at(-1)!;
    const { automation_id, type = "mail", enable } = payloadOf<AutomationPayload>(newest);
    // The decision is part of the id because one automation can have two rows on the same step,
    // one for being applied and one for not being applied.
    return {
      id: `${automation_id} ${enable}`,
      ...smallIconProps,
      icon: <ActionIcon icon={automationTypeIcons[type]} color={enable ? "sky" : "red"} title={t(`automations:type.${type}`)} />,
      text: t(`${texts}.text.automations.${enable ? "applied" : "notApplied"}`),
      subtext: newest.createdBy?.name,
      sublist: group.map((entry) => {
        // These entries run from oldest to newest, whereas the further entries of a status run
        // from newest to oldest.
        const payload = payloadOf<AutomationPayload>(entry);
        const { surveyName, quizName, archivationRule } = payload;
        const rule = archivationRule && t(`automations:archivation.rule.${archivationRule}`);
        // Missing and empty parts are dropped together with their separator: a template
        // "Invitation" without a theme, sent from "jobs", gives "Invitation / jobs".
        const emailDetails = [payload.templateName, payload.theme, payload.messageAccountEmail].filter(Boolean).join(" / ");
        // A missing `mailSend` counts as not sent and gives a red icon. The icon is used only if
        // the automation includes an email.
        const emailIcon = <ActionIcon icon={MailRegular} color={payload.mailSend ? "sky" : "red"} title={emailDetails} />;
        return {
          icon: payload.neededSendMail ? emailIcon : undefined,
          text: timeAndAuthor(entry).text,
          subtext: surveyName ?? quizName ?? rule,
        };
      }),
    };
  }

  // Gets only entries with a non-empty note, as `stepHistory` drops a removed one. The fallback to
  // an empty string just satisfies the optional type.
  const noteRow = (entry: HistoryEntry): InfoBoxRow => ({
    ...smallIconProps,
    icon: CommentRegular,
    tooltip: t(`${texts}.iconTooltip.note`),
    disableTruncate: true,
    text: (
      <ShowMoreText>
        <MarkdownViewer text={payloadOf<StepPayload>(entry).note ?? ""} />
      </ShowMoreText>
    ),
    subtext: entry.createdBy?.name,
  });

  return (stage: Stage): InfoBoxRow => {
    const { step, hiringStep } = stage;
    const { statusChanges, automations, noteChange } = stepHistory(stage, entries);
    // Statuses come in the fixed order of `stepHistory` (pending, success, reject, unset), not by
    // time. Automations follow, sorted by their latest entry, and the note is last.
    const rows: InfoBoxRow[] = [
      ...statusChanges.map(({ status, first, others }) => {
        // Only the pending title depends on the step type, for example `pending.process`; a
        // rejection uses just `reject`.
        const titleKey = status === "pending" ? `pending.${step.type}` : status;
        const title = t(`candidates:components.stepHistory.iconTooltip.${titleKey}`);
        return {
          id: status,
          icon: <StepStatusIcon status={status} type={step.type} isAnimated={false} title={title} />,
          ...timeAndAuthor(first),
          ...(others.length > 0 && { sublist: others.map(timeAndAuthor) }),
        };
      }),
      ...automations.map(automationRow),
      ...(noteChange ? [noteRow(noteChange)] : []),
    ];
    // A step the candidate was never on has no `hiringStep`, so the icon falls back to "unset".
    // Without any rows the sublist is left out entirely.
    return {
      id: step.id,
      icon: <StepStatusIcon status={hiringStep?.status} type={step.type} isAnimated={false} />,
      text: step.name,
      ...(rows.length > 0 && { sublist: rows }),
    };
  };
}
