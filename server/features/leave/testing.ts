// Helpers for tests of leave requests.
import type { Id } from "#common/api.ts";
import type { ResponsibleKind } from "#common/kinds.ts";
import { leaveBalance } from "#common/records/leaveBalance.ts";
import {
  leavePoliciesResponsibles,
  leavePoliciesResponsibleUser,
  leavePolicy,
  leavePolicyType,
  type LeavePolicyRuleSetting,
} from "#common/records/leavePolicy.ts";
import { dayOf } from "../../engine/calendar.ts";
import type { ApiResponse, SignedIn, Testing } from "../../testing.ts";
import { changeBalance } from "./changeBalance.ts";

/** Parses a rule such as "maxDaysPerRequest 3" or "allowPartialRequest 0.5/0.75 dayPart". */
export function parseRule(text: string): LeavePolicyRuleSetting {
  // Missing parts get defaults: a bare name gives an empty `value` list and a null metric.
  // "allowPartialRequest 0.5/0.75 dayPart" gives the values "0.5" and "0.75", still as strings.
  const [name = "", value, metric = null] = text.split(" ");
  return { id: name, name, metric, value: value ? value.split("/") : [] } as LeavePolicyRuleSetting;
}

type Step = { type: ResponsibleKind; people?: Id[] };

/**
 * Reuses the first leave type in the store, so policies inserted by several calls share one type.
 * The position of a step, and of a person within it, becomes its `ordering`, starting at 0.
 */
export function insertPolicy({ store }: Testing, rules: string[] = [], steps: Step[] = []): Id {
  const typeId = store.find(leavePolicyType, "true")[0]?.id ?? store.insert(leavePolicyType, { name: "Vacation", icon: "flight" });
  const policyId = store.insert(leavePolicy, { name: "Office", typeId, rules: rules.map(parseRule) });
  for (const [ordering, { type, people = [] }] of steps.entries()) {
    const responsibleId = store.insert(leavePoliciesResponsibles, { policyId, type, ordering });
    for (const [index, userId] of people.entries()) store.insert(leavePoliciesResponsibleUser, { responsibleId, userId, ordering: index });
  }
  return policyId;
}

/**
 * The balance is inserted without days and then credited through `changeBalance`, dated today in
 * the company's time zone. The days thus arrive as a "first" change instead of being written into
 * the record.
 */
export function insertBalance({ store }: Testing, userId: Id, policyId: Id, days: number): Id {
  const day = dayOf(store, store.now());
  const accrualId = store.insert(leaveBalance, { userId, policyId, startDate: day });
  changeBalance(store, { accrualId, action: "first", change: days, day });
  return accrualId;
}

/** Requests leave under a policy: "2027-03-05 2027-03-08". */
export function requestLeave(by: SignedIn, leavePolicyId: Id, days: string, overrides: object = {}): Promise<ApiResponse> {
  // A single date stands for a request of one day.
  const [startDate, endDate = startDate] = days.split(" ");
  return by.post("/leave/request", { leavePolicyId, startDate, endDate, ...overrides });
}
