import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { leavePolicies } from "../store.ts";

/**
 * Selects a policy. `filters={{ policyTypeIds: [id] }}` offers only policies of a leave type. `externalList` offers other options, such as
 * an employee's balances.
 */
export const { SingleSelectField: LeavePolicySingleSelectField } = sectionPickers(leavePolicies, { one: "policy" });
