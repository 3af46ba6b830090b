/*
 * Adds leave policies to the employee form as rows that are read from the person, validated and
 * converted to the request body. A row read from the person has no `reschedulingType` and is sent
 * back with its current days. A row that has one describes a starting balance, which is checked
 * and converted by the same functions as in the assignment modal.
 */
import { lazyNamed } from "#core/lazy.ts";
import type { FormError } from "#kit/form/formRules.ts";
import type { PersonFormCardExtension } from "#kit/person/form/formExtensions.ts";
import { findStartingBalanceErrors, toBalanceRequest, type AccrualRow, type StartingBalance } from "./values.ts";

const texts = "leave:components.policyAccrualField";
const Field = lazyNamed(() => import("./LeavePolicyAccrualField.tsx"), "LeavePolicyAccrualField");

/**
 * Looks at this one property only, so code that sets it on a row has to fill in the other starting
 * values, too.
 */
const hasStartingBalance = (row: AccrualRow): row is AccrualRow & StartingBalance => !!row.reschedulingType;

/**
 * The last element of an entry is truthy if the error applies. A row without a type reports only
 * the type, not the policy as well.
 */
const errorsOf = (row: AccrualRow, index: number): FormError[] => [
  [`accruals.${index}.typeId`, `${texts}.validation.type`, !row.typeId],
  [`accruals.${index}.policyId`, `${texts}.validation.policy`, row.typeId && !row.policyId],
  ...(row.policyId && hasStartingBalance(row) ? findStartingBalanceErrors(row, `accruals.${index}.`) : []),
];

/** The card with leave policies in the employee form. */
export const formCards: PersonFormCardExtension[] = [
  {
    after: { users: "hireDate" },
    title: `${texts}.title`,
    properties: ["accruals"],
    isShown: ({ can }) => can("leaves.policies.types.read"),
    values: {
      accruals: {
        empty: [],
        of: (person): AccrualRow[] =>
          (("leaveAccruals" in person && person.leaveAccruals) || []).map(({ id, policyId, policy, daysCount }) => ({
            id,
            policyId,
            typeId: policy?.typeId ?? "",
            daysCount,
          })),
      },
    },
    errors: ({ accruals }: { accruals?: AccrualRow[] }) => (accruals ?? []).flatMap(errorsOf),
    Content: () => <Field />,
    toBody: ({ accruals }: { accruals?: AccrualRow[] }) => ({
      accruals: (accruals ?? []).map((row) => ({
        id: row.id,
        policyId: row.policyId,
        // some servers need the days of unchanged balances, too
        ...(hasStartingBalance(row) ? toBalanceRequest(row) : { daysCount: row.daysCount }),
      })),
    }),
  },
];
