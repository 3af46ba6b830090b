import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { leavePolicies } from "../store.ts";

/**
 * Selects a policy. `filters={{ policyTypeIds: [id] }}` limits it to a leave type; `externalList` contains the user's own balances where
 * these are selected.
 */
export const { SingleSelectField: LeavePolicySingleSelectField } = sectionPickers(leavePolicies, { one: "policy" });
