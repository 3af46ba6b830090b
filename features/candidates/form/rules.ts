import type { TFunction } from "i18next";
import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidatesVacancy } from "#common/records/candidateHiring.ts";
import { text } from "#common/record.ts";
import { before, isSalary, personSchema, yearsAgo, type PersonFault } from "#kit/person/form/rules.ts";
import type { FormAccess } from "./access.ts";
import type { HiringRow } from "./hirings.ts";
import type { FormValues } from "./values.ts";

const fields = { ...candidate.fields, phone: text({ max: 190 }) };
const { platformFee, closedAt } = candidatesVacancy.fields;
const rows = { vacancies: { platformFee, closedAt } };

/** What is wrong with one hiring. Whoever saves need not complete one that was stored without a vacancy or a step. */
export function hiringFaults(hiring: HiringRow, { may }: Pick<FormAccess, "may">, isClosing: (stepId: Id) => boolean) {
  const { id, vacancyId, stepId, candidateCashSalary, candidateCashCurrency } = hiring;
  const maySalary = may("candidateCashSalary");
  return [
    ["vacancyId", "vacancyRequired", !id && !vacancyId],
    ["stepId", "stepIsRequired", !id && !stepId],
    ["candidateCashSalary", "invalidSalaryFormat", maySalary && !isSalary(candidateCashSalary)],
    ["candidateCashCurrency", "currencyRequired", maySalary && candidateCashSalary && !candidateCashCurrency],
    ["closedAt", "vacancies.closedAt.required", !hiring.closedAt && isClosing(stepId)],
  ] satisfies PersonFault[];
}

export const candidateSchema = (access: FormAccess, today: string, isClosing: (stepId: Id) => boolean, t: TFunction) =>
  personSchema<FormValues>(
    {
      feature: "candidates",
      fields,
      rows,
      may: access.may,
      today,
      faults: ({ birthDate, vacancies }) => [
        ["birthDate", "birthDate.max", access.may("birthDate") && before(yearsAgo(today, 1), birthDate)],
        ...(access.may("vacancies") ? vacancies : []).flatMap((hiring, index) =>
          hiringFaults(hiring, access, isClosing).map(([member, ...fault]): PersonFault => [`vacancies.${index}.${member}`, ...fault]),
        ),
      ],
    },
    t,
  );
