/**
 * Ukrainian texts for lists and tables: empty and failed states, dragging by keyboard, paging,
 * sorting and views. In `shownRows`, the values 1, 20 and 57 give "1–20 з 57". The placeholders
 * may change places in a translation, but their names must match the English ones.
 */
export default {
  filters: { maxFiltersReached: "Вибрано максимум фільтрів" },
  commonTable: { noItemsText: "За вибраними параметрами нічого не знайдено" },
  commonList: {
    noData: "Немає даних",
    dragHelp: "Натисніть пробіл, щоб узяти рядок, стрілки, щоб пересунути його, пробіл, щоб покласти, або Escape, щоб скасувати.",
  },
  commonListItem: { text: { nameNotSet: "Назву не вказано" } },
  loadFailed: {
    part: "Цю частину не вдалося завантажити",
    record: "Не все вдалося завантажити",
    message: "Не вдалося завантажити список",
    reload: "Завантажити ще раз",
  },
  paging: {
    rowsPerPage: "Рядків на сторінці:",
    shownRows: "{{from}}–{{to}} з {{total}}",
    previous: "Перейти на попередню сторінку",
    next: "Перейти на наступну сторінку",
  },
  sorting: { sortDirection: "Напрямок сортування", sortField: "Поле сортування" },
  view: {
    main: "Основне",
    payroll: "Зарплата",
    birthdays: "Дні народження",
    hireDate: "Дата прийняття на роботу",
    contacts: "Контакти",
    day: "День",
    week: "Тиждень",
    month: "Місяць",
  },
};
