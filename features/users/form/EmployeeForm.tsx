import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { Employee } from "#core/records/employee.ts";
import { useFilledFields, type FieldValuesFormGroup } from "#features/fields/public.ts";
import { FormFrame } from "#kit/form/FormFrame.tsx";
import { useRecordForm, type RecordFormOptions } from "#kit/form/useRecordForm.ts";
import { PersonCards, toPersonBody } from "#kit/person/form/cards.tsx";
import { EditedPerson, emptyParts, partsOfPerson, withFormParts, withPartRules } from "#kit/person/form/parts.ts";
import { fullName } from "#kit/person/form/values.ts";
import { useToday } from "../useToday.ts";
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
  /** Saves the changes. `over` is the expected `updatedAt` of the record. */
  save: (body: Record<string, unknown>, over?: string) => Promise<unknown>;
  /** Address that opens when the form is closed. */
  address: string;
  hasPage?: boolean;
};

/** Edits an employee, in the employees section or on the user's own pages. The user's permissions determine the fields. */
export function EmployeeForm(props: EmployeeFormProps) {
  const { access, cards: own, fields, toValues = valuesOf, save, address, hasPage, ...options } = props;
  const { section, words, isNew, item } = access;
  const { t } = useTranslation(words);
  const today = useToday();
  const schema = useMemo(() => withPartRules(section, employeeSchema(access, today, t)), [access, today, t, section]);
  const cards = useMemo(() => withFormParts(section, own), [section, own]);
  const form = useRecordForm<Employee, FormValues>({
    ...options,
    empty: { ...emptyValues, ...emptyParts(section), ...(fields && { fieldGroups: fields }) },
    schema,
    nameOf: fullName,
    toValues: (record) => ({ ...toValues(record), ...partsOfPerson(section, record, options.mode === "copy") }),
    onSubmit: (values, names, _, over) => save(toPersonBody(cards, values, names, access), over),
  });
  useFilledFields(form.methods, fields);
  return (
    <FormAccessContext value={access}>
      <FormFrame form={form} address={address} hasPage={hasPage}>
        <EditedPerson value={isNew ? undefined : (item ?? undefined)}>
          <PersonCards feature={words} cards={cards} access={access} />
        </EditedPerson>
      </FormFrame>
    </FormAccessContext>
  );
}
