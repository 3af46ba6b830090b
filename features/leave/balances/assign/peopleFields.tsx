import { lazyNamed } from "#core/lazy.ts";
import type { JointFault } from "#kit/form/jointRules.ts";
import type { PersonFormCardPart } from "#kit/person/form/parts.ts";
import { beginningFaults, toBeginning, type AccrualRow, type Beginning } from "./values.ts";

const texts = "leave:components.policyAccrualField";
const Field = lazyNamed(() => import("./LeavePolicyAccrualField.tsx"), "LeavePolicyAccrualField");

const isBeginning = (row: AccrualRow): row is AccrualRow & Beginning => !!row.reschedulingType;

const faultsOf = (row: AccrualRow, index: number): JointFault[] => [
  [`accruals.${index}.typeId`, `${texts}.validation.type`, !row.typeId],
  [`accruals.${index}.policyId`, `${texts}.validation.policy`, row.typeId && !row.policyId],
  ...(row.policyId && isBeginning(row) ? beginningFaults(row, `accruals.${index}.`) : []),
];

/** The policies of an employee among the cards of the form. */
export const formCards: PersonFormCardPart[] = [
  {
    after: { users: "hireDate" },
    title: `${texts}.title`,
    properties: ["accruals"],
    isShown: ({ can }) => can("leaves.policies.types.read"),
    holds: {
      accruals: {
        empty: [],
        of: (person): AccrualRow[] =>
          (("leaveAccruals" in person && person.leaveAccruals) || []).map(({ id, policyId, policy }) => ({
            id,
            policyId,
            typeId: policy?.typeId ?? "",
          })),
      },
    },
    faults: ({ accruals }: { accruals?: AccrualRow[] }) => (accruals ?? []).flatMap(faultsOf),
    Content: () => <Field />,
    toBody: ({ accruals }: { accruals?: AccrualRow[] }) => ({
      accruals: (accruals ?? []).map((row) => ({ id: row.id, policyId: row.policyId, ...(isBeginning(row) && toBeginning(row)) })),
    }),
  },
];
