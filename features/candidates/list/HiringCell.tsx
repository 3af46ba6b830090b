/*
 * Fills the vacancy cell of the candidate table. The first of the candidate's active hirings is
 * shown in full, with name, department and progress, and the remaining ones are reduced to a
 * counter whose tooltip lists them. A candidate without a hiring to show gets a dash.
 */
import { HotIcon } from "#features/vacancies/public.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { ChipLabel } from "#kit/list/ChipLabel.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { StepBars } from "../steps/StepBars.tsx";
import { activeHirings } from "../steps/steps.ts";
import type { CandidateEntry, HiringEntry } from "../store.ts";

const OtherHiring = ({ hiring }: { hiring: HiringEntry }) => (
  <span className="flex flex-col gap-1">
    <b>{hiring.vacancy?.name}</b>
    {hiring.vacancy?.department?.name}
    <StepBars of={hiring} />
  </span>
);

/** Shows the candidate's latest vacancy and their progress. */
export function HiringCell({ of }: { of: CandidateEntry }) {
  // Relies on `activeHirings` to put the latest hiring first; nothing is sorted here.
  const [newest, ...rest] = activeHirings(of);
  // Covers both an empty list and a first hiring without a vacancy. In the second case the later
  // hirings are not tried.
  if (!newest?.vacancy) return "-";
  const { name, isHot, department } = newest.vacancy;
  // compares names, because another vacancy with the same name would look like a duplicate
  const others = rest.filter(({ vacancy }) => vacancy?.name !== name);
  // With hirings for "Cook", "Cook" and "Waiter", the cell shows "Cook" and the chip "+1", and the
  // tooltip lists only "Waiter". A further hiring without a vacancy is counted as well, since its
  // undefined name differs from the shown one.
  return (
    <div className="min-w-0 py-1">
      <span className="flex items-center gap-1.5">
        {isHot && <HotIcon />}
        <OverflowText component="span" className="text-ink">
          {name}
        </OverflowText>
        {others.length > 0 && (
          <ClampedTooltip
            disableLineClamp
            title={
              <span className="flex flex-col gap-2">
                {others.map((hiring) => (
                  <OtherHiring key={hiring.id} hiring={hiring} />
                ))}
              </span>
            }
          >
            <span className="flex flex-none">
              <ChipLabel size="small" disableMargin label={`+${others.length}`} />
            </span>
          </ClampedTooltip>
        )}
      </span>
      {department && (
        <OverflowText component="span" variant="caption" className="block text-muted">
          {department.name}
        </OverflowText>
      )}
      <StepBars of={newest} className="mt-1" />
    </div>
  );
}
