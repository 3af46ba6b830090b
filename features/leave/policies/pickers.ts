import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { leavePolicies } from "../store.ts";

/**
 * Chooses a policy. `filters={{ policyTypeIds: [id] }}` narrows it to those of a type; where somebody chooses among their own
 * balances, these are handed in as `externalList`.
 */
export const { SingleSelectField: LeavePolicySingleSelectField } = sectionPickers(leavePolicies, { one: "policy" });
