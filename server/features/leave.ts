import type { Feature } from "../engine/feature.ts";
import { leaveBalances } from "./leave/balances.ts";
import { leavePolicies } from "./leave/policies.ts";
import { leaveRequests } from "./leave/requests.ts";
import { leaveTypes } from "./leave/types.ts";

/** Leave: types, policies, balances and requests. */
export const leaveFeatures: Feature[] = [leaveTypes, leavePolicies, leaveBalances, leaveRequests];
