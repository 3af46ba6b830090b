import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { leavePolicies } from "../store.ts";

/** Selects a policy. `externalList` offers other options, such as an employee's balances. */
export const { SingleSelectField: LeavePolicySingleSelectField } = sectionPickers(leavePolicies, { one: "policy" });
