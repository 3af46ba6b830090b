import type { TFunction } from "i18next";
import { candidateBirthDays } from "#common/birthDays.ts";
import { candidate } from "#common/records/candidate.ts";
import { text } from "#common/record.ts";
import { withJointRules, type JointFault } from "#kit/form/jointRules.ts";
import { personSchema } from "#kit/person/form/rules.ts";
import type { HiringForm } from "../hiring/fields/hiringValues.ts";
import type { FormAccess } from "./access.ts";
import type { FormValues } from "./values.ts";

const fields = { ...candidate.fields, phone: text({ max: 190 }) };

export function candidateSchema({ may }: FormAccess, today: string, findFaults: (hiring: HiringForm) => JointFault[], t: TFunction) {
  const person = personSchema<FormValues>({ feature: "candidates", fields, may, born: candidateBirthDays(today) }, t);
  const isAsked = (member: string, { id }: HiringForm) =>
    // the vacancy of a hiring that is stored may be gone
    member === "vacancyId" ? !id : !member.startsWith("candidateCash") || may(member);
  return withJointRules<FormValues>(person, ({ vacancies }) =>
    (may("vacancies") ? vacancies : []).flatMap((hiring, index) =>
      findFaults(hiring)
        .filter(([member]) => isAsked(member, hiring))
        .map(([member, ...fault]): JointFault => [`vacancies.${index}.${member}`, ...fault]),
    ),
  );
}
