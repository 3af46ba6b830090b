/*
 * Builds the Ukrainian language object for processes from the modules beside it and a set of short
 * inline texts. Its structure follows the Russian object key for key, since the same lookup paths
 * serve each language. Menu, page and dialog texts are inline, while the form, notifications,
 * permissions and views are imported.
 */
import { form } from "./uk/form.ts";
import { notices, processesSettings } from "./uk/notices.ts";
import { rolesBlock } from "./uk/rights.ts";
import { assigned, assignedViews, templateViews } from "./uk/views.ts";

/**
 * Both view groups are flattened into `components`, whereas form and processesSettings keep their
 * names as an extra level. For example, the step type titles are at components.form.treads.title.
 * The {{message}} placeholder in the three notifications stands where the process name belongs; a
 * translated or misspelled placeholder would not be filled by i18next.
 */
export default {
  components: {
    ...templateViews,
    ...assignedViews,
    actionMenu: { title: { assign: "Призначити процес" } },
    filters: {
      dropdownLabel: { status: "Статус" },
      dropdownPlaceholder: { status: "Виберіть статус" },
      responsibleUsers: { label: "Відповідальні співробітники" },
      statusType: { active: "Розпочато", completed: "Завершено" },
    },
    form,
    multiSelectField: { label: "Процеси", placeholder: "Виберіть процеси" },
    singleSelectField: { label: "Процес", placeholder: "Виберіть процес", dialogTitle: "Виберіть процес" },
    processesSettings,
  },
  modals: {
    assign: {
      title: "Призначити процес",
      button: { cancel: "Скасувати", assign: "Призначити" },
      validation: { user: { required: "Виберіть співробітника" }, process: { required: "Виберіть процес" } },
    },
  },
  pages: {
    create: { title: { addProcess: "Додати процес" }, buttons: { backToProcesses: "Назад до процесів" } },
    edit: { buttons: { backToProcesses: "Назад до процесу" } },
    info: { goBackButtonTitle: "Назад до процесів" },
    list: {
      pageTitle: { processes: "Процеси" },
      inputPlaceholder: { search: "Пошук процесів" },
      tooltip: { reloadList: "Оновити список процесів", addProcess: "Додати процес" },
      columnTitle: { name: "Назва" },
    },
  },
  module: {
    notification: {
      create: { title: "Створено", message: "Процес «{{message}}» створено" },
      update: { title: "Оновлено", message: "Процес «{{message}}» оновлено" },
      delete: { title: "Видалено", message: "Процес «{{message}}» видалено" },
    },
  },
  assigned,
  notices,
  navMenu: { group: "Процеси", list: "Список", assigned: "Активні" },
  rolesBlock,
  settings: { tab: { processes: "Процеси", notifications: "Сповіщення" } },
  helmet: "Процеси",
};
