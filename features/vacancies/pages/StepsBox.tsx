/*
 * Shows the steps of a vacancy in their order as a vertical line of coloured dots. StepsBox sorts
 * and StepRow draws one step, leaving the buttons to StepDetails.
 */
import { useTranslation } from "react-i18next";
import { CardBox } from "#kit/card/CardBox.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { StepDetails, type VacancyStepEntry } from "./StepDetails.tsx";

/** Lists the steps of a vacancy with their descriptions and automations. */
export function StepsBox({ steps }: { steps: VacancyStepEntry[] }) {
  const { t } = useTranslation("vacancies");
  // toSorted returns a copy, so the array of the record is not reordered. A missing ordering
  // counts as 0: orderings 2, none, 1 are listed as none, 1, 2.
  return (
    <CardBox title={t("vacancies:components.stepsVerticalViewBox.title.steps")}>
      <ol className="flex flex-col">
        {steps
          .toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0))
          .map((step) => (
            <StepRow key={step.id} of={step} />
          ))}
      </ol>
    </CardBox>
  );
}

function StepRow({ of }: { of: VacancyStepEntry }) {
  const color = of.step?.color === "no_color" ? "gray" : of.step?.color;
  // The line to the next dot runs from 9px below this row's centre to 9px above the next. In rows
  // of 36px it starts at 27px and ends at 45px, with the next centre at 54px. The last row has
  // none.
  return (
    <li className="relative flex min-h-9 items-center gap-3 not-last:after:absolute not-last:after:top-[calc(50%+9px)] not-last:after:left-[4.5px] not-last:after:h-[calc(100%-18px)] not-last:after:w-px not-last:after:bg-line">
      <i className="size-2.5 flex-none rounded-full" style={{ background: `var(--${color}-mark)` }} />
      <OverflowText component="span" className="min-w-0 flex-1 text-ink">
        {of.step?.name}
      </OverflowText>
      <StepDetails of={of} className="-mx-1.5 first-of-type:ml-0 last:-mr-1.5" />
    </li>
  );
}
