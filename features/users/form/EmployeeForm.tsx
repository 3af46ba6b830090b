import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { Employee } from "#core/records/employee.ts";
import { useFilledFields, type FieldValuesFormGroup } from "#features/fields/public.ts";
import { FormFrame } from "#kit/form/FormFrame.tsx";
import { useRecordForm, type RecordFormOptions } from "#kit/form/useRecordForm.ts";
import { PersonCards, toPersonBody } from "#kit/person/form/cards.tsx";
import {
  EditedPerson,
  emptyExtensionValues,
  extensionValues,
  withFormExtensions,
  withExtensionRules,
} from "#kit/person/form/formExtensions.ts";
import { fullName, personDraftFields } from "#kit/person/form/values.ts";
import { useToday } from "#kit/text/useToday.ts";
import { FormAccessContext, type FormAccess } from "./access.ts";
import type { EmployeeCard } from "./cards.tsx";
import { employeeSchema } from "./rules.ts";
import { emptyValues, toValues as valuesOf, type FormValues } from "./values.ts";

type Options = RecordFormOptions<Employee, FormValues, FormValues>;

type EmployeeFormProps = Omit<Options, "empty" | "schema" | "nameOf" | "toValues" | "onSubmit"> & {
  access: FormAccess;
  cards: EmployeeCard[];
  /** Custom fields of the company, for a new employee who has none yet. */
  fields?: FieldValuesFormGroup[];
  toValues?: (item: Employee) => Partial<FormValues>;
  /** Saves the changes. `baseVersion` is the `updatedAt` that the service expects the record to have. */
  save: (body: Record<string, unknown>, baseVersion?: string) => Promise<unknown>;
  /** URL that opens when the form is closed. */
  url: string;
  /** Whether the employee has a page below `url`, which opens instead after editing. */
  hasPage?: boolean;
};

const draftFields = {
  ...personDraftFields,
  roleId: "role",
  departmentId: "department",
  positionId: "position",
  levelId: "level",
  locationId: "location",
};

/** Edits an employee, in the employees section or on the user's own pages. The user's permissions determine the fields. */
export function EmployeeForm(props: EmployeeFormProps) {
  const { access, cards: baseCards, fields, toValues = valuesOf, save, url, hasPage, ...options } = props;
  const { section, namespace, isNew, item } = access;
  const { t } = useTranslation(namespace);
  const today = useToday();
  const schema = useMemo(() => withExtensionRules(section, employeeSchema(access, today, t)), [access, today, t, section]);
  const cards = useMemo(() => withFormExtensions(section, baseCards), [section, baseCards]);
  const form = useRecordForm<Employee, FormValues>({
    ...options,
    empty: { ...emptyValues, ...emptyExtensionValues(section), ...(fields && { fieldGroups: fields }) },
    schema,
    nameOf: fullName,
    draftFields,
    toValues: (record) => ({ ...toValues(record), ...extensionValues(section, record, options.mode === "copy") }),
    onSubmit: (values, names, _, baseVersion) => save(toPersonBody(cards, values, names, access), baseVersion),
  });
  useFilledFields(form.methods, fields);
  return (
    <FormAccessContext value={access}>
      <FormFrame form={form} url={url} hasPage={hasPage}>
        <EditedPerson value={isNew ? undefined : (item ?? undefined)}>
          <PersonCards feature={namespace} cards={cards} access={access} />
        </EditedPerson>
      </FormFrame>
    </FormAccessContext>
  );
}
