export { useLeaveCalendarAbsences } from "./absences.ts";
export { LeavePolicyAssignedInfoBox } from "./balances/LeavePolicyAssignedInfoBox.tsx";
export { leaveAmountOf, leaveIconOf, leaveRequestStatusStyles } from "./icons.ts";
export { LeaveAccrualHistoryBox } from "./onDemand.tsx";
export { leavePeriodOptions, leaveWeekdayOptions } from "./periodOptions.ts";
export { LeavePolicyTypesMultiSelectField } from "./pickers.tsx";
export { useRequestUrl } from "./requests/canOpen.ts";
export { useRequestStyle as useRequestMark } from "./requests/RequestStatus.tsx";
export { useLeavePolicyTypesList } from "./store.ts";
