/**
 * Supplies the Ukrainian wording for leave types. The type form builds its icon labels as `icons.`
 * plus the icon name, so an icon added to the common list needs an entry here under exactly that
 * name, or its option has no Ukrainian label. The single select has a `dialogTitle` and the
 * multiple one does not. The length limit of 190 is written out in the error, so it does not
 * follow a change in the check.
 */
export const types = {
  icons: {
    circle: "Коло",
    localHospital: "Аптечка",
    timeToLeave: "Авто",
    accountBalanceWallet: "Гаманець",
    flight: "Літак",
    localAtm: "Гроші",
    selfImprovement: "Листок",
    vaccines: "Шприц",
    supervisor: "Керівник",
    groupHead: "Група",
    departmentHead: "Відділ",
    particular: "Людина",
    rule: "Список",
  },
  components: {
    form: { fieldLabel: { icon: "Значок" } },
    forms: {
      validation: {
        name: { required: "Введіть назву типу", max: "Назва типу не може бути довшою за 190 символів" },
        icon: { required: "Виберіть значок" },
      },
    },
    singleSelectField: { label: "Тип відсутності", placeholder: "Виберіть тип відсутності", dialogTitle: "Виберіть тип відсутності" },
    multiSelectField: { label: "Типи відсутностей", placeholder: "Виберіть типи відсутностей" },
  },
  pages: {
    create: { title: { addType: "Додати тип відсутності" }, buttons: { backToTypes: "Назад до типів" } },
    list: {
      pageTitle: { types: "Типи" },
      inputPlaceholder: { search: "Пошук типів" },
      tooltip: { reloadList: "Оновити список типів", addType: "Додати тип відсутності" },
    },
  },
  module: {
    notification: {
      create: { message: "Тип відсутності «{{message}}» створено" },
      update: { message: "Тип відсутності «{{message}}» оновлено" },
      delete: { message: "Тип відсутності «{{message}}» видалено" },
    },
  },
};
