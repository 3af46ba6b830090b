/*
 * Draws a candidate's card from three records: the person, their step and their hiring for the
 * vacancy. The props carry only ids, and the card looks the records up itself, so a parent need
 * not pass new data when a record changes. Attributes such as `data-candidate`, `data-opens` and
 * `data-own` mark the card, its main button and the area with its own controls in the DOM.
 */
import { CheckmarkCircle16Filled, DismissCircle16Filled, Note16Regular } from "@fluentui/react-icons";
import { memo } from "react";
import { useTranslation } from "react-i18next";
import type { HiringStepStatus } from "#common/records/candidateHiring.ts";
import type { IconComponent } from "#core/feature.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { joinsOf, type RecordWith } from "#core/records/joined.ts";
import { useRecord } from "#core/records/useRecords.ts";
import { HiringActionsMenu, useStepNote, type HiringEntry } from "#features/candidates/public.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { nameIdOf } from "#kit/menu/nameId.ts";
import { ChipList } from "#kit/list/ChipList.tsx";
import { DateTimeText } from "#kit/text/DateTimeText.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { TimeDistanceText } from "#kit/text/TimeDistanceText.tsx";
import type { Card } from "./columns.ts";

/**
 * The joins are created once for the module, so every card passes the same objects to `useRecord`
 * on each render.
 */
const personJoins = joinsOf("candidate", ["tags"]);
const stepJoins = joinsOf("candidatesStep", ["step"]);
/**
 * Reaches through the vacancy to its steps and their records, because the whole hiring is handed
 * to `HiringActionsMenu`.
 */
const hiringJoins = joinsOf("candidatesVacancy", ["vacancy.vacancySteps.step"]);
/**
 * The record of a candidate on a step, with the step itself joined in.
 */
type CandidateStep = RecordWith<"candidatesStep", "step">;

/** Styles for candidates who passed or failed the step and are still on it. */
const statusStyles: Partial<Record<HiringStepStatus, { icon: IconComponent; className: string; color: string }>> = {
  success: {
    icon: CheckmarkCircle16Filled,
    color: "text-green-mark",
    className: "bg-[color-mix(in_srgb,var(--success-soft)_60%,var(--surface))] before:bg-green-mark",
  },
  reject: {
    icon: DismissCircle16Filled,
    color: "text-red-mark",
    className: "bg-[color-mix(in_srgb,var(--error-soft)_60%,var(--surface))] before:bg-red-mark",
  },
};

/** Omits the card's position, so that a changed position does not render the card again. */
type KanbanBoardCardProps = Pick<Card, "hiringId" | "candidateId" | "candidateStepId">;

/** Shows a candidate on a step of the vacancy. */
export const KanbanBoardCard = memo(({ hiringId, candidateId, candidateStepId }: KanbanBoardCardProps) => {
  const { t } = useTranslation(["kanban", "candidates"]);
  const { timezone } = useTimezone();
  // The tags are joined for the list of chips. They may be absent, so the card checks their length
  // before it shows the list.
  const person = useRecord<RecordWith<"candidate", "tags">>("candidate", candidateId, personJoins);
  const candidateStep = useRecord<CandidateStep>("candidatesStep", candidateStepId, stepJoins);
  const hiring = useRecord<HiringEntry>("candidatesVacancy", hiringId, hiringJoins);
  // Opens the note from its button, which is rendered only if the step has a note.
  const { view } = useStepNote();
  // Shows nothing until all three records are available, and again if one of them goes away. The
  // hooks have to stay above this return, so that their order is the same on every render.
  if (!person || !candidateStep || !hiring) return null;
  // Undefined for statuses other than "success" and "reject". The card then has the plain surface,
  // without a stripe or a badge. With "reject" it gets a red stripe on the left and a red badge on
  // the avatar.
  const statusStyle = statusStyles[candidateStep.status];

  // The fixed height of 97px equals that of the placeholders in `ColumnsSkeleton`, so keep the two
  // in step. The controls at the top right are positioned absolutely and take no space in the
  // grid. The name's button therefore reserves it with padding, which is wider if there is a note
  // button beside the menu. That button has no outline of its own: the `has-` classes draw its
  // keyboard focus around the whole card.
  return (
    <article
      data-candidate={candidateId}
      className={`relative grid h-[97px] cursor-grab grid-cols-[40px_minmax(0,1fr)] grid-rows-[40px_20px] gap-2.5 overflow-hidden rounded-lg border border-line pt-3 pr-2 pl-3.5 select-none hover:border-edge has-[[data-opens]:focus-visible]:outline-2 has-[[data-opens]:focus-visible]:-outline-offset-2 has-[[data-opens]:focus-visible]:outline-accent-focus ${statusStyle ? `before:absolute before:inset-y-0 before:left-0 before:w-1 ${statusStyle.className}` : "bg-surface"}`}
    >
      <span className="relative">
        <InitialsAvatar text={person.name} fileId={person.avatar} className="size-10 text-sm" />
        {statusStyle && (
          <ClampedTooltip title={t(`candidates:components.stepBoxStepper.status.${candidateStep.status}`)}>
            <span
              className={`absolute -right-1 -bottom-1 flex size-4.5 items-center justify-center rounded-full bg-surface ${statusStyle.color}`}
            >
              <statusStyle.icon />
            </span>
          </ClampedTooltip>
        )}
      </span>
      <div className="min-w-0">
        {/* has no `onClick`, since `KanbanBoardColumns` handles clicks anywhere on a card */}
        <button
          type="button"
          data-opens
          className={`block max-w-full scroll-mb-16 text-left outline-none ${candidateStep.note ? "pr-11 max-sm:pr-16" : "pr-5.5 max-sm:pr-8"}`}
        >
          <OverflowText component="span" id={nameIdOf(hiringId)} className="block font-semibold! text-ink">
            {person.name}
          </OverflowText>
        </button>
        <OverflowText component="span" className="block text-xs! text-muted">
          {person.email}
        </OverflowText>
      </div>
      <div className="col-span-2 flex min-w-0 items-center gap-2 pr-1">
        {/* the list of chips reserves space for "+3", which a single tag does not need */}
        <div className="min-w-0 flex-1">{!!person.tags?.length && <ChipList list={person.tags} slice={person.tags.length > 1} />}</div>
        <ClampedTooltip
          title={() => (
            <>
              {t("kanban:components.stepBoxStepper.activatedAt")} <DateTimeText value={candidateStep.activatedAt} timezone={timezone} />
            </>
          )}
        >
          <time className="flex-none text-xs text-muted">
            {candidateStep.activatedAt && <TimeDistanceText value={candidateStep.activatedAt} timezone={timezone} />}
          </time>
        </ClampedTooltip>
      </div>
      <div className="absolute top-2 right-1 flex [--menu-icon:16px] max-sm:right-2 max-sm:gap-4" data-own>
        {candidateStep.note && (
          <ClampedTooltip title={t("kanban:modals.stepBoxStepper.noteTooltip")}>
            <button
              type="button"
              className="icon-button rounded-sm max-sm:-m-2 sm:size-6"
              onClick={() => view({ id: hiringId, candidateId }, candidateStep)}
            >
              <Note16Regular />
            </button>
          </ClampedTooltip>
        )}
        <HiringActionsMenu hiring={hiring} currentStep={candidateStep} />
      </div>
    </article>
  );
});
