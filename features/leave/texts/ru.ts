/*
 * Assembles the Russian texts of the leave feature into one default export. The wording of the
 * larger areas comes from the modules imported here, and short texts, such as the menu, the tray
 * and the widget, are written in place.
 */
import { assignMessages, balanceBoxes, modals, policyAssignments } from "./ru/balances.ts";
import { accrualsHistoryDescription, interval, options } from "./ru/constants.ts";
import { leaveSettings, notices } from "./ru/notices.ts";
import { policies } from "./ru/policies.ts";
import { requests } from "./ru/requests.ts";
import { rolesBlock } from "./ru/rights.ts";
import { types } from "./ru/types.ts";

/**
 * Spreading balanceBoxes makes each box a direct child of components. Messages about assignments
 * go under module.notification, apart from notices, which holds the texts users can subscribe to.
 */
export default {
  constants: { accrualsHistoryDescription, accrualAction: { add: "Добавить", subtract: "Отнять" }, interval },
  components: { ...balanceBoxes, leaveSettings, policy: { form: { options } } },
  types,
  policies,
  requests,
  modals,
  pages: { policyAssignments },
  module: { notification: assignMessages },
  notices,
  settings: { tab: { leave: "Отсутствия", notifications: "Уведомления" } },
  tray: { toolItem: { leaveRequests: { tooltip: "Заявка на отсутствие" } } },
  widgets: {
    todayAbsent: {
      name: "Сотрудники: отсутствуют сегодня",
      title: "Отсутствуют",
      empty: "Сегодня все на месте",
      mockUser: "Сотрудник {{number}}",
    },
  },
  navMenu: { group: "Отсутствия", policy: "Политики", policyTypes: "Типы", requests: "Заявки" },
  rolesBlock,
  helmet: "Отсутствия",
};
