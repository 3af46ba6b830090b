/*
 * Assembles the Ukrainian texts of the leave feature into one default-exported tree. The wording
 * comes from the modules by topic, and short labels that belong to none of them are written in
 * place. Where an object is mounted decides the key path by which its texts are found.
 */
import { assignMessages, balanceBoxes, modals, policyAssignments } from "./uk/balances.ts";
import { accrualsHistoryDescription, interval, options } from "./uk/constants.ts";
import { leaveSettings, notices } from "./uk/notices.ts";
import { policies } from "./uk/policies.ts";
import { requests } from "./uk/requests.ts";
import { rolesBlock } from "./uk/rights.ts";
import { types } from "./uk/types.ts";

/**
 * `balanceBoxes` is spread, so its boxes become direct children of `components`; a box named
 * `leaveSettings` or `policy` would be overwritten by the keys after it.
 */
export default {
  constants: { accrualsHistoryDescription, accrualAction: { add: "Додати", subtract: "Відняти" }, interval },
  components: { ...balanceBoxes, leaveSettings, policy: { form: { options } } },
  types,
  policies,
  requests,
  modals,
  pages: { policyAssignments },
  module: { notification: assignMessages },
  notices,
  settings: { tab: { leave: "Відсутності", notifications: "Сповіщення" } },
  tray: { toolItem: { leaveRequests: { tooltip: "Заявка на відсутність" } } },
  widgets: {
    todayAbsent: {
      name: "Співробітники: відсутні сьогодні",
      title: "Відсутні",
      empty: "Сьогодні всі на місці",
      mockUser: "Співробітник {{number}}",
    },
  },
  navMenu: { group: "Відсутності", policy: "Політики", policyTypes: "Типи", requests: "Заявки" },
  rolesBlock,
  helmet: "Відсутності",
};
