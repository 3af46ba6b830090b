/*
 * Summarizes an evaluation run in an `InfoBox`, with its status looked up in the icon table and
 * translated. Unlike the box of the evaluation itself, it uses the status as stored and shows the
 * responsible person's name without pointing out a missing one.
 */
import { PersonStarRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { surveyEvaluationResultStatusIcons, surveyTypeIcons } from "../../constants.tsx";
import type { SurveyEvaluationResultEntry } from "../../store.ts";

const texts = "surveys:components.evaluationResultMainInfoBox";

/** Shows the name, the status and the responsible person of an evaluation run. */
export function SurveysEvaluationResultMainInfoBox({ item }: { item: SurveyEvaluationResultEntry }) {
  const { t } = useTranslation("surveys");
  const { name, status, responsible } = item;
  // Each status needs an entry in this table, since its colour is read below. An assigned run is
  // the exception for the text, which keeps the inherited colour.
  const statusIcon = surveyEvaluationResultStatusIcons[status];
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle`)}
      list={[
        { icon: surveyTypeIcons.evaluation, tooltip: t(`${texts}.iconTooltip.evaluation`), text: name },
        {
          icon: <ActionIcon {...statusIcon} />,
          tooltip: t(`${texts}.iconTooltip.status`),
          text: (
            <span style={status === "assigned" ? undefined : { color: `var(--${statusIcon.color}-text)` }}>
              {t(`surveys:constants.evaluationResultStatus.${status}`)}
            </span>
          ),
        },
        {
          icon: PersonStarRegular,
          tooltip: t("surveys:components.evaluationMainInfoBox.iconTooltip.responsible"),
          text: responsible?.name,
        },
      ]}
    />
  );
}
