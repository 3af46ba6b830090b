/**
 * Holds the Russian texts for items under the same keys as the English module. Code looks texts up
 * by key whatever the language, so a key added, renamed or removed in one language needs the same
 * change in the others.
 */
export const constants = {
  status: { all: "Все", available: "Доступно", inUse: "Выдано", archived: "В архиве" },
  state: { ok: "В порядке", broken: "Сломано", repair: "В ремонте" },
};

/**
 * Statuses are worded as results and menu entries as actions: an item that is «Выдано» offers
 * «Забрать». The `period` messages come as a pair, `mustBeLess` for a start date that is too late
 * and `mustBeGreater` for an end date that is too early.
 */
export const components = {
  actionMenu: {
    title: {
      available: "Выдать",
      inUse: "Забрать",
      archive: "Архивировать",
      active: "Активировать",
      state: "Изменить состояние",
      history: "История",
    },
  },
  filters: {
    dropdownLabel: { status: "Статус", state: "Состояние" },
    dropdownPlaceholder: { status: "Выберите статус", state: "Выберите состояние" },
  },
  form: {
    sectionTitle: { description: "Описание", files: "Файлы" },
    fieldLabel: { state: "Состояние" },
  },
  forms: {
    validation: {
      state: { required: "Выберите состояние" },
      typeId: { required: "Выберите тип инвентаря" },
      note: { max: "Описание не может быть длиннее 5000 символов" },
      price: { min: "Цена не может быть меньше 0", invalid: "Введите цену числом" },
      date: { invalid: "Дата неполная, проверьте ее" },
      period: {
        mustBeLess: "Дата начала не может быть позже даты окончания",
        mustBeGreater: "Дата окончания не может быть раньше даты начала",
      },
    },
  },
  mainInfoBox: {
    sectionTitle: "Основная информация",
    iconTooltip: { status: "Статус", state: "Состояние", type: "Тип", user: "Сотрудник" },
  },
  inventoriesBox: { title: "Инвентарь", iconTooltip: { label: "Инвентарь" } },
  historySection: { state: "Состояние: {{state}}" },
  multiSelectField: { label: "Инвентарь", placeholder: "Выберите инвентарь" },
};

/**
 * Titles name the employee, as in «Выдать сотруднику», while the button under the same key keeps
 * just the verb.
 */
export const modals = {
  assignUser: {
    title: { assign: "Выдать сотруднику", revoke: "Забрать у сотрудника", archive: "Архивировать", activate: "Активировать" },
    buttons: { assign: "Выдать", revoke: "Забрать", archive: "Архивировать", activate: "Активировать", cancel: "Отмена" },
    validation: { user: { required: "Выберите сотрудника" }, state: { required: "Выберите состояние" } },
    fieldLabel: { note: "Заметки" },
  },
  changeState: { title: "Изменить состояние", buttons: { save: "Сохранить", cancel: "Отмена" }, fieldLabel: { note: "Заметки" } },
};

/**
 * Phrases are stored whole rather than put together from words, because the noun changes its
 * ending: «Инвентарь» as a title, but «Поиск инвентаря» in the search box.
 */
export const pages = {
  list: {
    pageTitle: { inventory: "Инвентарь" },
    columnTitle: { name: "Название", usedBy: "У кого", status: "Статус", state: "Состояние" },
    inputPlaceholder: { search: "Поиск инвентаря" },
    tooltip: {
      toggleFilter: "Показать или скрыть фильтр инвентаря",
      reloadList: "Обновить список инвентаря",
      addInventory: "Добавить инвентарь",
    },
  },
  create: { title: { addInventory: "Добавить инвентарь" }, buttons: { backToInventory: "Назад к инвентарю" } },
  edit: { buttons: { backToInventory: "Назад к инвентарю" } },
  info: { goBackButtonTitle: "Назад к списку инвентаря" },
  history: {
    title: "История инвентаря «{{name}}»",
    goBackButtonTitle: "Назад к инвентарю",
    text: { noChanges: "Изменений пока не было" },
  },
};

/**
 * The participles agree with the word «Инвентарь», not with the inserted name, so the sentence
 * stays correct whatever the item is called: «Инвентарь «Лампа» создан».
 */
export const module = {
  notification: {
    create: { message: "Инвентарь «{{message}}» создан" },
    update: { message: "Инвентарь «{{message}}» обновлен" },
    delete: { message: "Инвентарь «{{message}}» удален" },
  },
};
