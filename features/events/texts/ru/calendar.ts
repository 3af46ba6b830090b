/**
 * Gives the Russian wording for the calendar page, its filters and the leave views. ru.ts places
 * the two objects apart: the blocks of calendarParts land directly under components, where
 * TimeOffCalendarFilters reads filters, and calendarList becomes page.list. The keys must stay as
 * they are in the English file, since the filter builds its path from option values and not from
 * the language.
 */
export const calendarParts = {
  buttons: {
    title: {
      currentDay: "К текущему дню",
      previousDate: "Назад",
      nextDate: "Вперед",
      toggleFilter: "Показать или скрыть фильтр",
      reloadList: "Обновить календарь",
      newEvent: "Добавить событие",
    },
  },
  calendarType: { tooltip: { timeOff: "Календарь отсутствий", events: "Календарь" } },
  timeOffCalendarView: { tooltip: { table: "Таблица", grid: "Сетка" } },
  filters: {
    dropdownLabel: { view: "Что показывать", selection: "Чьи события" },
    dropdownPlaceholder: { view: "Выберите, что показывать", selection: "Выберите, чьи события показывать" },
    view: {
      birthdays: "Дни рождения",
      anniversaries: "Годовщины работы",
      holidays: "Праздники",
      absents: "Отсутствия",
      events: "События",
      all: "Все",
      withTimeOffs: "С отсутствиями",
      withoutTimeOffs: "Без отсутствий",
    },
    selection: { all: "Все", self: "Только мои" },
  },
};

/**
 * failed puts the value after a colon, so what can stay in its dictionary form: "Праздник" gives
 * "Не удалось загрузить: Праздник". The names in kinds are singular, unlike the plural filter
 * labels, and have no entry for ordinary events. The weekday keys are English here too; only the
 * values are translated.
 */
export const calendarList = {
  sidePanelTitle: { filter: "Фильтр" },
  openModalTitle: { create: "Добавить событие", edit: "Редактировать событие", info: "Событие", list: "Список событий" },
  calendar: {
    failed: "Не удалось загрузить: {{what}}",
    kinds: { absence: "Отсутствие", holiday: "Праздник", birthday: "День рождения", anniversary: "Годовщина работы" },
    dayNames: {
      monday: "Понедельник",
      tuesday: "Вторник",
      wednesday: "Среда",
      thursday: "Четверг",
      friday: "Пятница",
      saturday: "Суббота",
      sunday: "Воскресенье",
    },
    dayNamesShort: { monday: "Пн", tuesday: "Вт", wednesday: "Ср", thursday: "Чт", friday: "Пт", saturday: "Сб", sunday: "Вс" },
    timeOffGrid: { view: { expand: "Развернуто", collapse: "Свернуто" } },
    timeOffTable: {
      head: {
        search: "Поиск сотрудников",
        startDate: { label: "Дата начала", placeholder: "Выберите дату начала" },
        endDate: { label: "Дата окончания", placeholder: "Выберите дату окончания" },
      },
      columns: { name: "Имя", timeOffCount: "Всего", holidaysCount: "Нерабочие праздники", workdaysCount: "Рабочие дни" },
    },
  },
};
