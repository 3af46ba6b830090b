/**
 * Holds the Ukrainian texts for items under the same keys as the other languages. The `status`
 * group has an extra `all` entry that is not a status of an item, as the status styles show: they
 * cover `inUse`, `available` and `archived` only.
 */
export const constants = {
  status: { all: "Усі", available: "Доступно", inUse: "Видано", archived: "В архіві" },
  state: { ok: "У порядку", broken: "Зламано", repair: "У ремонті" },
};

/**
 * `historySection.state` takes the state as a ready text: given «Зламано», it reads «Стан:
 * Зламано». The raw value `broken` would be shown untranslated. The 5000 in the `note` message is
 * part of the text, not a parameter.
 */
export const components = {
  actionMenu: {
    title: {
      available: "Видати",
      inUse: "Забрати",
      archive: "Архівувати",
      active: "Активувати",
      state: "Змінити стан",
      history: "Історія",
    },
  },
  filters: {
    dropdownLabel: { status: "Статус", state: "Стан" },
    dropdownPlaceholder: { status: "Виберіть статус", state: "Виберіть стан" },
  },
  form: {
    sectionTitle: { description: "Опис", files: "Файли" },
    fieldLabel: { state: "Стан" },
  },
  forms: {
    validation: {
      state: { required: "Виберіть стан" },
      typeId: { required: "Виберіть тип інвентарю" },
      note: { max: "Опис не може бути довшим за 5000 символів" },
      price: { min: "Ціна не може бути меншою за 0", invalid: "Введіть ціну числом" },
      date: { invalid: "Дата неповна, перевірте її" },
      period: {
        mustBeLess: "Дата початку не може бути пізнішою за дату завершення",
        mustBeGreater: "Дата завершення не може бути ранішою за дату початку",
      },
    },
  },
  mainInfoBox: {
    sectionTitle: "Основна інформація",
    iconTooltip: { status: "Статус", state: "Стан", type: "Тип", user: "Співробітник" },
  },
  inventoriesBox: { title: "Інвентар", iconTooltip: { label: "Інвентар" } },
  historySection: { state: "Стан: {{state}}" },
  multiSelectField: { label: "Інвентар", placeholder: "Виберіть інвентар" },
};

/**
 * Both dialogs have their own `cancel` and `note` texts, so rewording one leaves the other as it
 * was.
 */
export const modals = {
  assignUser: {
    title: { assign: "Видати співробітнику", revoke: "Забрати у співробітника", archive: "Архівувати", activate: "Активувати" },
    buttons: { assign: "Видати", revoke: "Забрати", archive: "Архівувати", activate: "Активувати", cancel: "Скасувати" },
    validation: { user: { required: "Виберіть співробітника" }, state: { required: "Виберіть стан" } },
    fieldLabel: { note: "Нотатки" },
  },
  changeState: { title: "Змінити стан", buttons: { save: "Зберегти", cancel: "Скасувати" }, fieldLabel: { note: "Нотатки" } },
};

/**
 * The guillemets around `{{name}}` belong to the translation, so the name is passed in without
 * quotes.
 */
export const pages = {
  list: {
    pageTitle: { inventory: "Інвентар" },
    columnTitle: { name: "Назва", usedBy: "У кого", status: "Статус", state: "Стан" },
    inputPlaceholder: { search: "Пошук інвентарю" },
    tooltip: {
      toggleFilter: "Показати або сховати фільтр інвентарю",
      reloadList: "Оновити список інвентарю",
      addInventory: "Додати інвентар",
    },
  },
  create: { title: { addInventory: "Додати інвентар" }, buttons: { backToInventory: "Назад до інвентарю" } },
  edit: { buttons: { backToInventory: "Назад до інвентарю" } },
  info: { goBackButtonTitle: "Назад до списку інвентарю" },
  history: {
    title: "Історія інвентарю «{{name}}»",
    goBackButtonTitle: "Назад до інвентарю",
    text: { noChanges: "Змін ще не було" },
  },
};

/**
 * The verbs are impersonal forms such as «створено», which need no agreement with the item's name
 * or gender.
 */
export const module = {
  notification: {
    create: { message: "Інвентар «{{message}}» створено" },
    update: { message: "Інвентар «{{message}}» оновлено" },
    delete: { message: "Інвентар «{{message}}» видалено" },
  },
};
