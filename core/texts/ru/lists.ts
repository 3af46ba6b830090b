/**
 * Russian texts of lists, tables, paging and sorting. The placeholders `from`, `to` and `total`
 * keep their English names, as values are inserted by name: 1, 20 and 95 give “1–20 из 95”. In
 * `loadFailed.record` the letter ё makes clear that “everything” is meant, not “everybody”.
 */
export default {
  filters: { maxFiltersReached: "Выбран максимум фильтров" },
  commonTable: { noItemsText: "По выбранным параметрам ничего не найдено" },
  commonList: {
    noData: "Нет данных",
    dragHelp: "Нажмите пробел, чтобы взять строку, стрелки, чтобы передвинуть ее, пробел, чтобы положить, или Escape, чтобы отменить.",
  },
  commonListItem: { text: { nameNotSet: "Название не указано" } },
  loadFailed: {
    part: "Эту часть не удалось загрузить",
    record: "Не всё удалось загрузить",
    message: "Не удалось загрузить список",
    reload: "Загрузить еще раз",
  },
  paging: {
    rowsPerPage: "Строк на странице:",
    shownRows: "{{from}}–{{to}} из {{total}}",
    previous: "Перейти на предыдущую страницу",
    next: "Перейти на следующую страницу",
  },
  sorting: { sortDirection: "Направление сортировки", sortField: "Поле сортировки" },
  view: {
    main: "Основное",
    payroll: "Зарплата",
    birthdays: "Дни рождения",
    hireDate: "Дата приема на работу",
    contacts: "Контакты",
    day: "День",
    week: "Неделя",
    month: "Месяц",
  },
};
