/*
 * Shows ratings in a chart that can be switched in two ways: by respondent with the buttons on the
 * left, and by chart type with the toggles in the header. The chosen respondent decides whether a
 * radar chart is possible, and this in turn limits the toggles and sets the default type. The
 * chart type is therefore derived on each render from both choices.
 */
import { DataBarHorizontalRegular, DataBarVerticalRegular, TargetArrowRegular } from "@fluentui/react-icons";
import { useState, type ComponentType } from "react";
import { useTranslation } from "react-i18next";
import type { IconComponent } from "#core/feature.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { IconToggleButton } from "#kit/feedback/IconToggleButton.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import type { SurveyEvaluationResultEntry } from "../../store.ts";
import { everybody, hasRadar } from "../charts/ratings.ts";
import { SurveysEvaluationColumnChart } from "../charts/SurveysEvaluationColumnChart.tsx";
import { SurveysEvaluationHorizontalChart } from "../charts/SurveysEvaluationHorizontalChart.tsx";
import { SurveysEvaluationRadarChart } from "../charts/SurveysEvaluationRadarChart.tsx";
import type { SkillChartProps } from "../charts/useSkillChart.tsx";
import { useRespondentNames } from "./respondents.ts";

const texts = "surveys:components.evaluationResultOverallBox";

type ChartKind = "radar" | "bar" | "horizonBar";
/**
 * The toggles appear in the order of these keys. All charts take the same props, so they can be
 * swapped freely.
 */
const kinds: Record<ChartKind, { icon: IconComponent; tooltipKey: string; Chart: ComponentType<SkillChartProps> }> = {
  radar: { icon: TargetArrowRegular, tooltipKey: `${texts}.tooltip.radarChart`, Chart: SurveysEvaluationRadarChart },
  bar: { icon: DataBarVerticalRegular, tooltipKey: `${texts}.tooltip.barChart`, Chart: SurveysEvaluationColumnChart },
  horizonBar: { icon: DataBarHorizontalRegular, tooltipKey: `${texts}.tooltip.horizonBarChart`, Chart: SurveysEvaluationHorizontalChart },
};
/**
 * The bar at the left edge is an absolutely positioned pseudo-element, which is why the button has
 * to be `relative`.
 */
const selectedClassName =
  "bg-accent-soft font-semibold text-accent-ink before:absolute before:inset-y-1.5 before:-left-3 before:w-[3px] before:rounded-r-[3px] before:bg-accent-mark";

/** Shows the ratings of an evaluation run by skill, as a chart for all respondents or for one. */
export function SurveysEvaluationResultOverallBox({ item }: { item: SurveyEvaluationResultEntry }) {
  const { t } = useTranslation("surveys");
  const { scale, isAnonymous } = item;
  const respondents = item.respondents ?? [];
  const nameOf = useRespondentNames(isAnonymous);
  // Holds either `everybody` or the id of a respondent.
  const [chartBy, setChartBy] = useState(everybody);
  const hasRadarChart = hasRadar(respondents, chartBy);
  // Undefined means the default type. The availability of the radar chart is stored with the
  // choice, to notice when it changes. For example, a user picks "bar" while radar is possible,
  // then a respondent without radar: true no longer equals false, so the choice is dropped. Back
  // at all respondents, the default "radar" is shown, not the earlier "bar".
  const [selection, setSelection] = useState<{ kind: ChartKind; hasRadarChart: boolean }>();
  // resets the selected chart type when the radar chart becomes available or unavailable
  if (selection && selection.hasRadarChart !== hasRadarChart) setSelection(undefined);
  // During a reset this still sees the old selection, but React discards that pass and renders
  // again at once. The selection is then undefined, so the reset does not repeat.
  const kind = selection?.kind ?? (hasRadarChart ? "radar" : "bar");
  // The chart's key below combines type and respondent, so changing either mounts a new chart and
  // no state of the previous one is carried over.
  const { Chart } = kinds[kind];

  return (
    <CardBox
      title={t(`${texts}.title`)}
      headerProps={{
        action: (
          <div className="flex gap-0.5">
            {(Object.keys(kinds) as ChartKind[])
              .filter((one) => one !== "radar" || hasRadarChart)
              .map((one) => (
                <IconToggleButton
                  key={one}
                  config={kinds[one]}
                  isActive={one === kind}
                  onClick={() => setSelection({ kind: one, hasRadarChart })}
                />
              ))}
          </div>
        ),
      }}
    >
      <div className="grid grid-cols-[minmax(0,1fr)] gap-4 md:min-h-72 md:grid-cols-[200px_minmax(0,1fr)] md:gap-6">
        <div className="-ml-2 flex flex-col gap-1">
          {[
            { id: everybody, name: t(`${texts}.button.allRespondents`) },
            ...respondents.map((one, index) => ({ id: one.id, name: nameOf(one, index) })),
          ].map(({ id, name }) => (
            <button
              key={id}
              type="button"
              aria-pressed={id === chartBy}
              onClick={() => setChartBy(id)}
              className={`relative flex h-10 items-center rounded-md px-3 text-left hover:bg-hover md:h-8 ${id === chartBy ? selectedClassName : ""}`}
            >
              <OverflowText component="span" variant="inherit">
                {name}
              </OverflowText>
            </button>
          ))}
        </div>
        <Chart key={`${kind} ${chartBy}`} {...{ chartBy, respondents, scale }} />
      </div>
    </CardBox>
  );
}
