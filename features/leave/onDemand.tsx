import { lazyNamed } from "#core/lazy.ts";

// What few pages of other features show, and what brings forms or tables along.

export const LeaveAccrualChangeModal = lazyNamed(() => import("./balances/change/LeaveAccrualChangeModal.tsx"), "LeaveAccrualChangeModal");
export const LeaveAccrualHistoryBox = lazyNamed(() => import("./balances/LeaveAccrualHistoryBox.tsx"), "LeaveAccrualHistoryBox");
export const LeavePolicyAccrualField = lazyNamed(() => import("./balances/assign/LeavePolicyAccrualField.tsx"), "LeavePolicyAccrualField");
