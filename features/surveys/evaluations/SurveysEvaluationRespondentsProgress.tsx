/*
 * Turns the respondents of an evaluation run into a scrollable row of small colored squares. The
 * status picks the icon and colors from the shared map, and its translated label serves as both
 * tooltip and accessible name.
 */
import { useTranslation } from "react-i18next";
import type { SurveyEvaluationRespondentStatus } from "#common/records/surveyEvaluation.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { surveyEvaluationResultStatusIcons } from "../constants.tsx";

/**
 * A respondent without a status is shown as `assigned`.
 */
type Respondent = { id: string; status?: SurveyEvaluationRespondentStatus };

/** Shows the progress of an evaluation run, with an icon for each respondent. */
export function SurveysEvaluationRespondentsProgress({ respondents }: { respondents?: Respondent[] | null }) {
  const { t } = useTranslation("surveys");
  // Covers null, undefined and an empty list. The check follows the hook, because React needs the
  // same hooks on every render.
  if (!respondents?.length) return "-";
  return (
    <span className="flex gap-1 overflow-x-auto">
      {respondents.map(({ id, status = "assigned" }) => {
        const { icon: Icon, color } = surveyEvaluationResultStatusIcons[status];
        const label = t(`surveys:constants.evaluationResultRespondentStatus.${status}`);
        return (
          <ClampedTooltip key={id} title={label}>
            <span
              role="img"
              aria-label={label}
              className="grid size-5 flex-none place-items-center rounded-sm"
              style={{ background: `var(--${color}-bg)`, color: `var(--${color}-text)` }}
            >
              <Icon fontSize={14} />
            </span>
          </ClampedTooltip>
        );
      })}
    </span>
  );
}
