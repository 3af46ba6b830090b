/**
 * Russian texts of the holidays feature, with the same key tree as the English and Ukrainian
 * files. The text under "validation.days.min" appears in two places: in the empty list once the
 * form reports an error for the days, and as the remove text of the lines, so its wording has to
 * make sense in both. In the notifications the verb agrees with the word for "calendar", not with
 * the inserted {{message}}, so the sentence stays correct for a name of any gender or number. The
 * limit of 190 characters is plain text here and does not follow a change of the rule.
 */
export default {
  components: {
    multiSelectField: { label: "Календари праздников", placeholder: "Выберите календари праздников" },
    viewBox: { title: "Календари праздников" },
    form: {
      sectionTitle: { days: "Дни" },
      fieldLabel: { day: "День", workingDay: "Рабочий день" },
    },
    editHolidayDaysList: {
      infoText: { noHolidayDays: "В этом календаре еще нет праздничных дней. Их можно добавить вручную" },
      buttonLabel: { addHolidayDay: "Добавить праздничный день" },
    },
    forms: {
      validation: {
        days: { min: "В календаре должен быть хотя бы 1 день" },
        holidayDays: {
          day: { required: "Введите день", invalid: "Неправильная дата" },
          name: { required: "Введите название дня", max: "Название дня не может быть длиннее 190 символов" },
        },
      },
    },
  },
  pages: {
    create: { title: { addHoliday: "Добавить календарь праздников" }, buttons: { backToHolidays: "Назад к календарям праздников" } },
    list: {
      pageTitle: { holidays: "Календари праздников" },
      tooltip: { reloadList: "Обновить список календарей праздников", addHoliday: "Добавить календарь праздников" },
      inputPlaceholder: { search: "Поиск календарей праздников" },
    },
  },
  module: {
    notification: {
      create: { message: "Календарь праздников «{{message}}» создан" },
      update: { message: "Календарь праздников «{{message}}» обновлен" },
      delete: { message: "Календарь праздников «{{message}}» удален" },
    },
  },
  navMenu: { holidays: "Календари праздников" },
  rolesBlock: {
    title: "Календари праздников",
    primary: {
      holidays: {
        module: { read: "Календари праздников: просмотр", write: "Календари праздников: создание, редактирование, удаление" },
      },
    },
    secondary: {
      holidays: {
        module: {
          read: "Доступ к странице «Календари праздников» и информации о праздниках.",
          write: "Возможность создавать, редактировать и удалять календари праздников.",
        },
      },
    },
  },
  helmet: "Календари праздников",
};
