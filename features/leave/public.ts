export { useLeaveCalendarAbsences } from "./absences.ts";
export { LeaveTypeIcon, LeaveTypeName } from "./LeaveType.tsx";
export { leaveIconOf } from "./marks.ts";
export { leaveWeekdayOptions } from "./policies/form/options.ts";
export { LeavePolicySingleSelectField } from "./policies/pickers.ts";
export { LeavePolicyTypesMultiSelectField, LeavePolicyTypesSingleSelectField } from "./pickers.tsx";
