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
  /** The company's own fields, which a new employee has still to get. */
  fields?: FieldValuesFormGroup[];
  toValues?: (item: Employee) => Partial<FormValues>;
  /** Takes the changes as the service does, and tells when the record below them was last changed. */
  save: (body: Record<string, unknown>, over?: string) => Promise<unknown>;
  /** Where it leads when it is left. */
  address: string;
  hasPage?: boolean;
};

/** The form over an employee's record: among the employees and on the own pages, as far as whoever fills it in may change it. */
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
