import type { ComponentProps } from "react";
import type { Survey, SurveyType } from "#common/records/survey.ts";
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import type { SelectModalItem } from "#kit/select/dialog/choices.ts";
import { SurveyTypeIcon } from "./constants.tsx";
import { surveyEvaluations, surveys } from "./store.ts";

const forms = sectionPickers(surveys);
const evaluations = sectionPickers(surveyEvaluations, { many: "surveysEvaluation" });

/** Types of surveys to offer. Disabled surveys are never offered. */
type Types = { types?: readonly SurveyType[] };

const offered = (types?: readonly SurveyType[]) => ({ status: "enable", ...(types && { types }) });
const itemsSecondaryAction = (item: SelectModalItem) => <SurveyTypeIcon {...(item as unknown as Survey)} />;

export const SurveysSingleSelectField = ({ types, ...props }: ComponentProps<typeof forms.SingleSelectField> & Types) => (
  <forms.SingleSelectField filters={offered(types)} itemsSecondaryAction={itemsSecondaryAction} {...props} />
);

const usual = ["data", "survey", "enps"] as const;

export const SurveysMultiSelectField = ({ types = usual, ...props }: ComponentProps<typeof forms.MultiSelectField> & Types) => (
  <forms.MultiSelectField filters={offered(types)} itemsSecondaryAction={itemsSecondaryAction} {...props} />
);

export const { MultiSelectField: SurveysEvaluationMultiSelectField } = evaluations;
