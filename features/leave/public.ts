export { useLeaveCalendarAbsences } from "./absences.ts";
export { LeavePolicyAssignedInfoBox } from "./balances/LeavePolicyAssignedInfoBox.tsx";
export { leaveIconOf, leaveRequestStatusStyles } from "./icons.ts";
export { leaveAmountOf } from "./leaveAmount.ts";
export { LeaveAccrualHistoryBox } from "./onDemand.tsx";
export { leavePeriodOptions, leaveWeekdayOptions } from "./periodOptions.ts";
export { LeavePolicyTypesMultiSelectField } from "./pickers.tsx";
export { useLeaveRequestUrl } from "./requests/canOpen.ts";
/** Like `leaveRequestStatusStyles`, but with a different colour for requests that wait for the user's decision. */
export { useLeaveRequestStyle } from "./requests/RequestStatus.tsx";
export { useLeavePolicyTypesList } from "./store.ts";
