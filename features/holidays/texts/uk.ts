/**
 * Ukrainian texts of the holidays feature, with the same key tree as the English and Russian
 * files. The notifications use impersonal verb forms, so they need no agreement with the inserted
 * {{message}}; the placeholder has to keep its exact spelling to be filled in. The text under
 * "noHolidayDays" is shown for an empty list only while the days have no error, after which
 * "validation.days.min" takes its place. Permission texts come in pairs: a short label under
 * "primary" and an explanation under "secondary", both with the keys "read" and "write".
 */
export default {
  components: {
    multiSelectField: { label: "Календарі свят", placeholder: "Виберіть календарі свят" },
    viewBox: { title: "Календарі свят" },
    form: {
      sectionTitle: { days: "Дні" },
      fieldLabel: { day: "День", workingDay: "Робочий день" },
    },
    editHolidayDaysList: {
      infoText: { noHolidayDays: "У цьому календарі ще немає святкових днів. Їх можна додати вручну" },
      buttonLabel: { addHolidayDay: "Додати святковий день" },
    },
    forms: {
      validation: {
        days: { min: "У календарі має бути щонайменше 1 день" },
        holidayDays: {
          day: { required: "Введіть день", invalid: "Неправильна дата" },
          name: { required: "Введіть назву дня", max: "Назва дня не може бути довшою за 190 символів" },
        },
      },
    },
  },
  pages: {
    create: { title: { addHoliday: "Додати календар свят" }, buttons: { backToHolidays: "Назад до календарів свят" } },
    list: {
      pageTitle: { holidays: "Календарі свят" },
      tooltip: { reloadList: "Оновити список календарів свят", addHoliday: "Додати календар свят" },
      inputPlaceholder: { search: "Пошук календарів свят" },
    },
  },
  module: {
    notification: {
      create: { message: "Календар свят «{{message}}» створено" },
      update: { message: "Календар свят «{{message}}» оновлено" },
      delete: { message: "Календар свят «{{message}}» видалено" },
    },
  },
  navMenu: { holidays: "Календарі свят" },
  rolesBlock: {
    title: "Календарі свят",
    primary: {
      holidays: {
        module: { read: "Календарі свят: перегляд", write: "Календарі свят: створення, редагування, видалення" },
      },
    },
    secondary: {
      holidays: {
        module: {
          read: "Доступ до сторінки «Календарі свят» та інформації про свята.",
          write: "Можливість створювати, редагувати й видаляти календарі свят.",
        },
      },
    },
  },
  helmet: "Календарі свят",
};
