/*
 * Assembles the English texts of the leave feature from topic modules into a single object. Its
 * nesting forms the translation keys: "leave:navMenu.requests" leads to `navMenu.requests`, so
 * renaming or moving a property breaks the places that use its key.
 */
import { assignMessages, balanceBoxes, modals, policyAssignments } from "./en/balances.ts";
import { accrualsHistoryDescription, interval, options } from "./en/constants.ts";
import { leaveSettings, notices } from "./en/notices.ts";
import { policies } from "./en/policies.ts";
import { requests } from "./en/requests.ts";
import { rolesBlock } from "./en/rights.ts";
import { types } from "./en/types.ts";

/**
 * `balanceBoxes` is spread, so its entries sit directly in `components`:
 * "leave:components.policyAccrualField.type.placeholder" gives "Select type". An entry named
 * `leaveSettings` or `policy` in it would be overwritten by the properties that follow.
 */
export default {
  constants: { accrualsHistoryDescription, accrualAction: { add: "Add", subtract: "Subtract" }, interval },
  components: { ...balanceBoxes, leaveSettings, policy: { form: { options } } },
  types,
  policies,
  requests,
  modals,
  pages: { policyAssignments },
  module: { notification: assignMessages },
  notices,
  settings: { tab: { leave: "Time off", notifications: "Notifications" } },
  tray: { toolItem: { leaveRequests: { tooltip: "Time off request" } } },
  widgets: {
    todayAbsent: {
      name: "Employees: absent today",
      title: "Absent",
      empty: "There are no absentees today",
      mockUser: "Employees {{number}}",
    },
  },
  navMenu: { group: "Time off", policy: "Policies", policyTypes: "Types", requests: "Requests" },
  rolesBlock,
  helmet: "Time off",
};
