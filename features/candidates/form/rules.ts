/*
 * Builds the validation schema of the candidate form from the shared person rules and the errors
 * found in each hiring. Both parts respect `canEdit`, so users are not stopped by errors in fields
 * that they cannot change.
 */
import type { TFunction } from "i18next";
import { candidateBirthDays } from "#common/birthDays.ts";
import { candidate } from "#common/records/candidate.ts";
import { text } from "#common/record.ts";
import { withFormRules, type FormError } from "#kit/form/formRules.ts";
import { personSchema } from "#kit/person/form/rules.ts";
import type { HiringForm } from "../hiring/fields/hiringValues.ts";
import type { FormAccess } from "./access.ts";
import type { FormValues } from "./values.ts";

// `personSchema` checks the format of the phone number
const fields = { ...candidate.fields, phone: text({ max: 190 }) };

export function candidateSchema({ canEdit }: FormAccess, today: string, findErrors: (hiring: HiringForm) => FormError[], t: TFunction) {
  const person = personSchema<FormValues>({ feature: "candidates", fields, canEdit, born: candidateBirthDays(today) }, t);
  // the salary has its own permission
  const isEditable = (property: string) => !property.startsWith("candidateCash") || canEdit(property);
  // The index is the row's position in the form, so an error for `stepId` in the second hiring is
  // reported at `vacancies.1.stepId`. Without the right to edit vacancies, no row is checked.
  return withFormRules<FormValues>(person, ({ vacancies }) =>
    (canEdit("vacancies") ? vacancies : []).flatMap((hiring, index) =>
      findErrors(hiring)
        .filter(([property]) => isEditable(property))
        .map(([property, ...rest]): FormError => [`vacancies.${index}.${property}`, ...rest]),
    ),
  );
}
