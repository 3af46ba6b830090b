import type { ComponentProps, ComponentType } from "react";
import type { DetailName } from "#common/analyticsDetails.ts";
import { DepartmentsMultiSelectField } from "#features/departments/public.ts";
import { EventsTypesMultiSelectField, EventsTypesSingleSelectField } from "#features/events/public.ts";
import { GendersMultiSelectField } from "#features/genders/public.ts";
import { LocationsMultiSelectField, LocationsSingleSelectField } from "#features/locations/public.ts";
import { PositionsMultiSelectField } from "#features/positions/public.ts";
import { SkillsMultiSelectField, SkillsSingleSelectField } from "#features/skills/public.ts";
import { StepsMultiSelectField, StepsSingleSelectField } from "#features/steps/public.ts";
import { SurveysSingleSelectField } from "#features/surveys/public.ts";
import { TagsMultiSelectField, TagsSingleSelectField } from "#features/tags/public.ts";
import { VacanciesMultiSelectField, VacanciesSingleSelectField } from "#features/vacancies/public.ts";

type FieldProps = {
  name: string;
  required?: boolean;
  className?: string;
  /** An empty label is hidden. */
  label?: string;
  autoload?: boolean;
  exclude?: readonly string[];
  markDirty?: boolean;
};

/** Types of forms whose answers a report can summarize. */
const summarizedTypes = ["survey"] as const;

const noExtraItems: [] = [];

/** Selects offices. The option for records without an office is removed, because reports do not support it. */
export const OfficesField = (props: ComponentProps<typeof LocationsMultiSelectField>) => (
  <LocationsMultiSelectField extraItems={noExtraItems} {...props} />
);

const fields: Partial<Record<DetailName, ComponentType<FieldProps>>> = {
  genders: GendersMultiSelectField,
  skill: SkillsSingleSelectField,
  skills: SkillsMultiSelectField,
  step: StepsSingleSelectField,
  steps: StepsMultiSelectField,
  tag: TagsSingleSelectField,
  tags: TagsMultiSelectField,
  vacancy: VacanciesSingleSelectField,
  vacancies: VacanciesMultiSelectField,
  departments: DepartmentsMultiSelectField,
  positions: PositionsMultiSelectField,
  type: EventsTypesSingleSelectField,
  types: EventsTypesMultiSelectField,
  office: LocationsSingleSelectField,
  offices: OfficesField,
  survey: (props) => <SurveysSingleSelectField {...props} types={summarizedTypes} />,
};

/** Selects the records for one filter of a figure, such as the skills that counted employees must have. */
export function DetailField({ detail, autoload = false, ...props }: FieldProps & { detail: DetailName }) {
  const Field = fields[detail];
  return Field && <Field markDirty autoload={autoload} {...props} />;
}
