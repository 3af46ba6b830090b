import { lazyNamed } from "#core/lazy.ts";

// components that few pages of other features show, and that depend on forms or tables

export const LeaveAccrualChangeModal = lazyNamed(() => import("./balances/change/LeaveAccrualChangeModal.tsx"), "LeaveAccrualChangeModal");
export const LeaveAccrualHistoryBox = lazyNamed(() => import("./balances/LeaveAccrualHistoryBox.tsx"), "LeaveAccrualHistoryBox");
export const LeavePolicyAccrualField = lazyNamed(() => import("./balances/assign/LeavePolicyAccrualField.tsx"), "LeavePolicyAccrualField");
