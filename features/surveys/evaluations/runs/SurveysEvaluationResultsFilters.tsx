/*
 * Declares the filters for evaluation runs by tying each filter name to the field that edits it.
 * Choices from a fixed set get their field from `optionFilter`, while references to other records
 * use the pickers of the features that own them. Those entries also name permissions under
 * `needs`.
 */
import { useTranslation } from "react-i18next";
import { surveyEvaluateeFields, surveyEvaluationResultStatuses } from "#common/records/surveyEvaluation.ts";
import { CandidatesMultiSelectField } from "#features/candidates/public.ts";
import { DepartmentsMultiSelectField } from "#features/departments/public.ts";
import { LocationsMultiSelectField } from "#features/locations/public.ts";
import { PositionsMultiSelectField } from "#features/positions/public.ts";
import { UsersMultiSelectField } from "#features/users/public.ts";
import { optionFilter } from "#kit/section/optionFilter.tsx";
import type { SectionFilter, MultiFilterProps } from "#kit/section/SectionFilters.tsx";
import { SurveysEvaluationMultiSelectField } from "../../pickers.tsx";

const texts = "surveys:components.filters";

/**
 * Wraps the same picker that `userIds` uses, so that the two filters for users can be told apart
 * by label and placeholder. Both texts come after the spread and therefore win over props of the
 * same name.
 */
function ResponsibleFilter(props: MultiFilterProps) {
  const { t } = useTranslation("surveys");
  return (
    <UsersMultiSelectField
      {...props}
      label={t(`${texts}.dropdownLabel.responsible`)}
      placeholder={t(`${texts}.dropdownPlaceholder.responsible`)}
    />
  );
}

/**
 * The list page gets this object through a dynamic import. Importing it statically there would
 * load the code of all these pickers together with the page.
 */
export const filters: SectionFilter = {
  fields: [
    { name: "status", SingleField: optionFilter(surveyEvaluationResultStatuses, "surveys:constants.evaluationResultStatus") },
    { name: "surveysEvaluationIds", needs: ["surveys.forms.read"], MultiField: SurveysEvaluationMultiSelectField },
    { name: "candidateIds", needs: ["candidates.information.main.read"], MultiField: CandidatesMultiSelectField },
    { name: "userIds", needs: ["users.module.read"], MultiField: UsersMultiSelectField },
    { name: "departmentIds", needs: ["departments.module.read"], MultiField: DepartmentsMultiSelectField },
    { name: "positionIds", needs: ["positions.module.read"], MultiField: PositionsMultiSelectField },
    { name: "locationIds", needs: ["locations.module.self.read", "users.location.other.read"], MultiField: LocationsMultiSelectField },
    { name: "responsibleIds", needs: ["users.module.read"], MultiField: ResponsibleFilter },
    { name: "evaluatee", SingleField: optionFilter(surveyEvaluateeFields, `${texts}.evaluationResultEvaluatee`) },
  ],
};
