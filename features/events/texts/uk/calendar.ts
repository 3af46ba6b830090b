/**
 * Carries the Ukrainian wording for the calendar page, its filters and the leave views. Through
 * uk.ts the filters block becomes components.filters, and TimeOffCalendarFilters appends an option
 * value to components.filters.view to find a label, so withTimeOffs leads to "З відсутностями".
 * view.all and selection.all differ here, "Усе" for what is shown and "Усі" for whose events, so
 * the two keys cannot share one text.
 */
export const calendarParts = {
  buttons: {
    title: {
      currentDay: "До поточного дня",
      previousDate: "Назад",
      nextDate: "Вперед",
      toggleFilter: "Показати або сховати фільтр",
      reloadList: "Оновити календар",
      newEvent: "Додати подію",
    },
  },
  calendarType: { tooltip: { timeOff: "Календар відсутностей", events: "Календар" } },
  timeOffCalendarView: { tooltip: { table: "Таблиця", grid: "Сітка" } },
  filters: {
    dropdownLabel: { view: "Що показувати", selection: "Чиї події" },
    dropdownPlaceholder: { view: "Виберіть, що показувати", selection: "Виберіть, чиї події показувати" },
    view: {
      birthdays: "Дні народження",
      anniversaries: "Річниці роботи",
      holidays: "Свята",
      absents: "Відсутності",
      events: "Події",
      all: "Усе",
      withTimeOffs: "З відсутностями",
      withoutTimeOffs: "Без відсутностей",
    },
    selection: { all: "Усі", self: "Лише мої" },
  },
};

/**
 * The short day names are keyed like the full ones, and sunday is "Нд", from "Неділя". failed
 * expects what, so "Свято" gives "Не вдалося завантажити: Свято". Column keys such as
 * workdaysCount name a number, but the values here are just the headings.
 */
export const calendarList = {
  sidePanelTitle: { filter: "Фільтр" },
  openModalTitle: { create: "Додати подію", edit: "Редагувати подію", info: "Подія", list: "Список подій" },
  calendar: {
    failed: "Не вдалося завантажити: {{what}}",
    kinds: { absence: "Відсутність", holiday: "Свято", birthday: "День народження", anniversary: "Річниця роботи" },
    dayNames: {
      monday: "Понеділок",
      tuesday: "Вівторок",
      wednesday: "Середа",
      thursday: "Четвер",
      friday: "П’ятниця",
      saturday: "Субота",
      sunday: "Неділя",
    },
    dayNamesShort: { monday: "Пн", tuesday: "Вт", wednesday: "Ср", thursday: "Чт", friday: "Пт", saturday: "Сб", sunday: "Нд" },
    timeOffGrid: { view: { expand: "Розгорнуто", collapse: "Згорнуто" } },
    timeOffTable: {
      head: {
        search: "Пошук співробітників",
        startDate: { label: "Дата початку", placeholder: "Виберіть дату початку" },
        endDate: { label: "Дата завершення", placeholder: "Виберіть дату завершення" },
      },
      columns: { name: "Ім’я", timeOffCount: "Усього", holidaysCount: "Неробочі свята", workdaysCount: "Робочі дні" },
    },
  },
};
