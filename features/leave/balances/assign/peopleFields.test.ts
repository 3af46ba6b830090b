/*
 * Checks that a balance read from an employee returns to the request body with its days.
 */
import { expect, it } from "vitest";
import type { Employee } from "#core/records/employee.ts";
import { formCards } from "./peopleFields.tsx";

it("a policy that stays assigned is sent with the current days", () => {
  const [{ values, toBody }] = formCards as [(typeof formCards)[number]];
  // Without a `reschedulingType`, the row counts as unchanged; its `typeId` must not appear in the
  // body.
  const leaveAccruals = [{ id: "balance", policyId: "policy", policy: { typeId: "type" }, daysCount: 6.5 }];
  const accruals = values!.accruals!.of({ leaveAccruals } as unknown as Employee);
  expect(toBody!({ accruals }, {}, { canEdit: () => true, can: () => true })).toEqual({
    accruals: [{ id: "balance", policyId: "policy", daysCount: 6.5 }],
  });
});
