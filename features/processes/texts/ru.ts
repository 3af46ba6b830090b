/*
 * Assembles the Russian texts of the processes section into one object. Larger groups come from
 * modules beside it, and short ones are written inline. Components reach a text by its path after
 * the "processes:" prefix, so "processes:components.actionMenu.title.assign" gives "Назначить
 * процесс". Renaming or moving a key therefore breaks the lookups that spell out its path.
 */
import { form } from "./ru/form.ts";
import { notices, processesSettings } from "./ru/notices.ts";
import { rolesBlock } from "./ru/rights.ts";
import { assigned, assignedViews, templateViews } from "./ru/views.ts";

/**
 * The two spreads put their boxes directly under `components`, which is why ProcessesFieldView
 * reads components.fieldView and not components.templateViews.fieldView. A later key replaces an
 * earlier one of the same name without any error, so new names must differ across both view groups
 * and the inline keys. `assigned` stays at the top level and has its own pages and module,
 * separate from the ones here.
 */
export default {
  components: {
    ...templateViews,
    ...assignedViews,
    actionMenu: { title: { assign: "Назначить процесс" } },
    filters: {
      dropdownLabel: { status: "Статус" },
      dropdownPlaceholder: { status: "Выберите статус" },
      responsibleUsers: { label: "Ответственные сотрудники" },
      statusType: { active: "Начат", completed: "Завершен" },
    },
    form,
    multiSelectField: { label: "Процессы", placeholder: "Выберите процессы" },
    singleSelectField: { label: "Процесс", placeholder: "Выберите процесс", dialogTitle: "Выберите процесс" },
    processesSettings,
  },
  modals: {
    assign: {
      title: "Назначить процесс",
      button: { cancel: "Отмена", assign: "Назначить" },
      validation: { user: { required: "Выберите сотрудника" }, process: { required: "Выберите процесс" } },
    },
  },
  pages: {
    create: { title: { addProcess: "Добавить процесс" }, buttons: { backToProcesses: "Назад к процессам" } },
    edit: { buttons: { backToProcesses: "Назад к процессу" } },
    info: { goBackButtonTitle: "Назад к процессам" },
    list: {
      pageTitle: { processes: "Процессы" },
      inputPlaceholder: { search: "Поиск процессов" },
      tooltip: { reloadList: "Обновить список процессов", addProcess: "Добавить процесс" },
      columnTitle: { name: "Название" },
    },
  },
  module: {
    notification: {
      create: { title: "Создано", message: "Процесс «{{message}}» создан" },
      update: { title: "Обновлено", message: "Процесс «{{message}}» обновлен" },
      delete: { title: "Удалено", message: "Процесс «{{message}}» удален" },
    },
  },
  assigned,
  notices,
  navMenu: { group: "Процессы", list: "Список", assigned: "Активные" },
  rolesBlock,
  settings: { tab: { processes: "Процессы", notifications: "Уведомления" } },
  helmet: "Процессы",
};
