export { LeaveTypeIcon, LeaveTypeName } from "./LeaveType.tsx";
export { leaveIconOf } from "./marks.ts";
export { LeavePolicySingleSelectField, LeavePolicyTypesMultiSelectField, LeavePolicyTypesSingleSelectField } from "./pickers.tsx";
