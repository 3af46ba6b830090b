import { lazyNamed } from "#core/lazy.ts";

// Loaded on demand, because only few pages show these components, and they depend on forms or tables.

export const LeaveAccrualChangeModal = lazyNamed(() => import("./balances/change/LeaveAccrualChangeModal.tsx"), "LeaveAccrualChangeModal");
export const LeaveAccrualHistoryBox = lazyNamed(() => import("./balances/LeaveAccrualHistoryBox.tsx"), "LeaveAccrualHistoryBox");
export const LeavePolicyAccrualField = lazyNamed(() => import("./balances/assign/LeavePolicyAccrualField.tsx"), "LeavePolicyAccrualField");
