import { useTranslation } from "react-i18next";
import { surveyEvaluateeFields, surveyEvaluationResultStatuses } from "#common/records/surveyEvaluation.ts";
import { CandidatesMultiSelectField } from "#features/candidates/public.ts";
import { DepartmentsMultiSelectField } from "#features/departments/public.ts";
import { LocationsMultiSelectField } from "#features/locations/public.ts";
import { PositionsMultiSelectField } from "#features/positions/public.ts";
import { UsersMultiSelectField } from "#features/users/public.ts";
import { optionFilter } from "#kit/section/optionFilter.tsx";
import type { SectionFilter, SeveralProps } from "#kit/section/SectionFilters.tsx";
import { SurveysEvaluationMultiSelectField } from "../../pickers.tsx";

const texts = "surveys:components.filters";

function ResponsibleFilter(props: SeveralProps) {
  const { t } = useTranslation("surveys");
  return (
    <UsersMultiSelectField
      {...props}
      label={t(`${texts}.dropdownLabel.responsible`)}
      placeholder={t(`${texts}.dropdownPlaceholder.responsible`)}
    />
  );
}

export const filters: SectionFilter = {
  fields: [
    { name: "status", One: optionFilter(surveyEvaluationResultStatuses, "surveys:constants.evaluationResultStatus") },
    { name: "surveysEvaluationIds", needs: ["surveys.forms.read"], Several: SurveysEvaluationMultiSelectField },
    { name: "candidateIds", needs: ["candidates.information.main.read"], Several: CandidatesMultiSelectField },
    { name: "userIds", needs: ["users.module.read"], Several: UsersMultiSelectField },
    { name: "departmentIds", needs: ["departments.module.read"], Several: DepartmentsMultiSelectField },
    { name: "positionIds", needs: ["positions.module.read"], Several: PositionsMultiSelectField },
    { name: "locationIds", needs: ["locations.module.self.read", "users.location.other.read"], Several: LocationsMultiSelectField },
    { name: "responsibleIds", needs: ["users.module.read"], Several: ResponsibleFilter },
    { name: "evaluatee", One: optionFilter(surveyEvaluateeFields, `${texts}.evaluationResultEvaluatee`) },
  ],
};
