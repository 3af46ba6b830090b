import type { Feature } from "../engine/feature.ts";
import { leaveBalances } from "./leave/balances.ts";
import { leavePolicies } from "./leave/policies.ts";
import { leaveRequests } from "./leave/requests.ts";
import { leaveTypes } from "./leave/types.ts";

/** Leave: its types and policies, how much of it people have, and who asks for it. */
export const leaveFeatures: Feature[] = [leaveTypes, leavePolicies, leaveBalances, leaveRequests];
