/*
 * Builds the form fields that select surveys and evaluations from the store sections. The survey
 * fields share one filter, which asks for enabled surveys and can narrow them by type, and one
 * icon that shows the type of each item. The field for assigning adds a note with the offered
 * types.
 */
import type { ComponentProps } from "react";
import { useTranslation } from "react-i18next";
import type { Survey, SurveyType } from "#common/records/survey.ts";
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import type { SelectModalItem } from "#kit/select/dialog/selection.ts";
import { SurveyTypeIcon } from "./constants.tsx";
import { surveyEvaluations, surveys } from "./store.ts";

const surveyPickers = sectionPickers(surveys);
// `many` is the default name of the form field
const evaluationPickers = sectionPickers(surveyEvaluations, { many: "surveysEvaluation" });

/** Types of surveys to offer. Disabled surveys are never offered. */
type Types = { types?: readonly SurveyType[] };

/** Explains which surveys a picker offers. */
function TypesNote({ types }: Required<Types>) {
  const { t, i18n } = useTranslation("surveys");
  // Intl.ListFormat joins the translated names by the rules of the current language, such as "A,
  // B, and C" in English.
  const names = types.map((type) => t(`surveys:constants.type.${type}`));
  return (
    <p className="mt-1 text-xs text-muted">
      {t("surveys:components.singleSelectField.types", { types: new Intl.ListFormat(i18n.language).format(names) })}
    </p>
  );
}

/**
 * Without types the result is just the status filter; with ["data"] it is { status: "enable",
 * types: ["data"] }. Spreading undefined adds no key.
 */
const filtersFor = (types?: readonly SurveyType[]) => ({ status: "enable", ...(types && { types }) });
/**
 * The cast is not checked by the compiler. It relies on the items being surveys, which this picker
 * reads from the surveys section.
 */
const itemsSecondaryAction = (item: SelectModalItem) => <SurveyTypeIcon {...(item as unknown as Survey)} />;

export const SurveysSingleSelectField = ({ types, ...props }: ComponentProps<typeof surveyPickers.SingleSelectField> & Types) => (
  <surveyPickers.SingleSelectField filters={filtersFor(types)} itemsSecondaryAction={itemsSecondaryAction} {...props} />
);

/** Selects a survey to assign. */
export const AssignableSurveyField = (props: ComponentProps<typeof SurveysSingleSelectField> & Required<Types>) => (
  <div>
    <SurveysSingleSelectField {...props} />
    <TypesNote types={props.types} />
  </div>
);

/**
 * Used only when `types` is undefined. The single-select field has no such default and then
 * filters by status alone.
 */
const defaultTypes = ["data", "survey", "enps"] as const;

export const SurveysMultiSelectField = ({
  types = defaultTypes,
  ...props
}: ComponentProps<typeof surveyPickers.MultiSelectField> & Types) => (
  <surveyPickers.MultiSelectField filters={filtersFor(types)} itemsSecondaryAction={itemsSecondaryAction} {...props} />
);

export const { MultiSelectField: SurveysEvaluationMultiSelectField } = evaluationPickers;
