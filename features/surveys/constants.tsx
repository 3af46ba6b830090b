/*
 * Maps the kinds and statuses of surveys, evaluations and results to icons, and the statuses also
 * to colors. The maps are records over the full union types, so a new kind or status does not
 * compile until it gets an entry here. Colors are palette names and not CSS values: the progress
 * of respondents turns "orange" into the variables `--orange-bg` and `--orange-text`.
 */
import {
  CheckboxCheckedRegular,
  CheckmarkCircleRegular,
  ClipboardDataBarRegular,
  ClockRegular,
  DismissCircleRegular,
  DocumentPersonRegular,
  EmojiRegular,
  EyeRegular,
  GaugeRegular,
  GridRegular,
  IncognitoRegular,
  NumberSymbolSquareRegular,
  OptionsRegular,
  PersonRegular,
  PersonStarRegular,
  PollRegular,
  ProhibitedRegular,
  RadioButtonRegular,
  SparkleRegular,
  StarRegular,
  TextBulletListSquareRegular,
  TextDescriptionRegular,
  ThumbLikeDislikeRegular,
} from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { PaletteColor, ScaleType } from "#common/kinds.ts";
import type { SurveyFieldType, SurveyStatus, SurveyType } from "#common/records/survey.ts";
import type { SurveyEvaluationResultStatus } from "#common/records/surveyEvaluation.ts";
import type { SurveyResultReviewStatus } from "#common/records/surveyResult.ts";
import type { IconComponent } from "#core/feature.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";

/**
 * Holds the icon as a component and not as a rendered element, so the place that shows it can
 * choose the size.
 */
type StatusIcon = { icon: IconComponent; color: PaletteColor };

/** Icons for the statuses of surveys and evaluations. */
export const surveyStatusIcons: Record<SurveyStatus, StatusIcon> = {
  enable: { icon: CheckmarkCircleRegular, color: "lime" },
  disable: { icon: ProhibitedRegular, color: "red" },
};

/**
 * Has to stand above `surveyFieldTypeIcons`, which reads two of these entries while the module
 * loads.
 */
export const surveyTypeIcons: Record<SurveyType, IconComponent> = {
  data: ClipboardDataBarRegular,
  survey: PollRegular,
  evaluation: PersonStarRegular,
  application: DocumentPersonRegular,
  enps: GaugeRegular,
};

/**
 * The icon depends on the type alone, so rating scales with different ranges look the same.
 */
export const surveyScaleTypeIcons: Record<ScaleType, IconComponent> = {
  mood: EmojiRegular,
  iconic: StarRegular,
  choice: ThumbLikeDislikeRegular,
  rating: NumberSymbolSquareRegular,
  slider: OptionsRegular,
  custom: TextBulletListSquareRegular,
};

/**
 * Embedded surveys and evaluations take their icons from the survey types, so a change there shows
 * here too. Both grids share one icon, which therefore needs a label to tell them apart.
 */
export const surveyFieldTypeIcons: Record<SurveyFieldType, IconComponent> = {
  survey: surveyTypeIcons.survey,
  evaluation: surveyTypeIcons.evaluation,
  text: TextDescriptionRegular,
  "radio-group": RadioButtonRegular,
  "check-group": CheckboxCheckedRegular,
  "radio-grid": GridRegular,
  "check-grid": GridRegular,
};

/** Icons for the review statuses of results. All finished reviews are lime, including rejections. */
export const surveyResultReviewStatusIcons: Record<SurveyResultReviewStatus, StatusIcon> = {
  new: { icon: SparkleRegular, color: "yellow" },
  inReview: { icon: EyeRegular, color: "blue" },
  completed: { icon: CheckmarkCircleRegular, color: "lime" },
  accepted: { icon: CheckmarkCircleRegular, color: "lime" },
  rejected: { icon: DismissCircleRegular, color: "lime" },
};

/** Icons for the statuses of evaluation runs and of their respondents. */
export const surveyEvaluationResultStatusIcons: Record<SurveyEvaluationResultStatus, StatusIcon> = {
  assigned: { icon: ClockRegular, color: "gray" },
  started: { icon: ClockRegular, color: "orange" },
  inReview: { icon: EyeRegular, color: "orange" },
  completed: { icon: CheckmarkCircleRegular, color: "green" },
};

/**
 * Null and undefined count as not anonymous. `Anonymity` converts the value in the same way for
 * its text, so icon and text agree.
 */
export const anonymityIcon = (isAnonymous: boolean | null | undefined) => (isAnonymous ? IncognitoRegular : PersonRegular);

/**
 * The type selects both the icon and the tooltip: `enps` gives the gauge and the text at
 * `constants.type.enps`. A new type needs that text as well as an icon.
 */
export function SurveyTypeIcon({ type }: { type: SurveyType }) {
  const { t } = useTranslation("surveys");
  return <ActionIcon icon={surveyTypeIcons[type]} color="blue" title={t(`surveys:constants.type.${type}`)} />;
}
