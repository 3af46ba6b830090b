export { LeaveTypeIcon, LeaveTypeName } from "./LeaveType.tsx";
export { leaveIconOf } from "./marks.ts";
export { LeavePolicySingleSelectField } from "./policies/pickers.ts";
export { LeavePolicyTypesMultiSelectField, LeavePolicyTypesSingleSelectField } from "./pickers.tsx";
