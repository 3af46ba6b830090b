/**
 * Supplies the Russian wording for leave types: icon names, the type form, the select fields, the
 * pages and the change notices. The icon entries are keyed by icon name and give a plain word for
 * each, not a translation of the key, so `timeToLeave` reads «Машина». The 190 in the name error
 * is plain text and has to be kept equal to the limit that is enforced. Notice verbs are masculine
 * to agree with «Тип», not with the quoted value.
 */
export const types = {
  icons: {
    circle: "Круг",
    localHospital: "Аптечка",
    timeToLeave: "Машина",
    accountBalanceWallet: "Кошелек",
    flight: "Самолет",
    localAtm: "Деньги",
    selfImprovement: "Лист",
    vaccines: "Шприц",
    supervisor: "Руководитель",
    groupHead: "Группа",
    departmentHead: "Отдел",
    particular: "Человек",
    rule: "Список",
  },
  components: {
    form: { fieldLabel: { icon: "Значок" } },
    forms: {
      validation: {
        name: { required: "Введите название типа", max: "Название типа не может быть длиннее 190 символов" },
        icon: { required: "Выберите значок" },
      },
    },
    singleSelectField: { label: "Тип отсутствия", placeholder: "Выберите тип отсутствия", dialogTitle: "Выберите тип отсутствия" },
    multiSelectField: { label: "Типы отсутствий", placeholder: "Выберите типы отсутствий" },
  },
  pages: {
    create: { title: { addType: "Добавить тип отсутствия" }, buttons: { backToTypes: "Назад к типам" } },
    list: {
      pageTitle: { types: "Типы" },
      inputPlaceholder: { search: "Поиск типов" },
      tooltip: { reloadList: "Обновить список типов", addType: "Добавить тип отсутствия" },
    },
  },
  module: {
    notification: {
      create: { message: "Тип отсутствия «{{message}}» создан" },
      update: { message: "Тип отсутствия «{{message}}» обновлен" },
      delete: { message: "Тип отсутствия «{{message}}» удален" },
    },
  },
};
