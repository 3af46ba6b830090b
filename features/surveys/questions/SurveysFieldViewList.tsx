/*
 * Renders each question of a survey as a numbered card with a preview of its answer field. The
 * card passes the id of its question element to its child function, and the preview uses that id
 * as its label.
 */
import { RibbonStarRegular, StarEditRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { isGrid } from "#common/records/survey.ts";
import type { Scale } from "#common/scales.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { QuestionCard } from "../external/QuestionCard.tsx";
import { SurveysFieldViewContent, type SurveyQuestion } from "./SurveysFieldViewContent.tsx";

/** Lists the questions of a survey. */
export function SurveysFieldViewList({ list, scale }: { list: SurveyQuestion[]; scale?: Scale | null }) {
  const { t } = useTranslation("surveys");
  // Index 0 is shown as number 1. The key is the question's id, so cards keep their identity when
  // the order changes.
  return list.map((field, index) => (
    <QuestionCard
      key={field.id}
      {...field}
      number={index + 1}
      isWide={isGrid(field.fieldType)}
      action={
        <span className="flex gap-2">
          {field.skill && <ActionIcon icon={RibbonStarRegular} title={field.skill.name} />}
          {field.verify && <ActionIcon icon={StarEditRegular} title={t("surveys:components.fieldViewList.verify")} />}
        </span>
      }
    >
      {(questionId) => <SurveysFieldViewContent field={field} scale={scale} labelledBy={questionId} />}
    </QuestionCard>
  ));
}
