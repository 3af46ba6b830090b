/**
 * Holds the Russian search texts; a new result kind in the store needs its own heading under
 * subheader.
 */
export default {
  tray: { toolItem: { search: { caption: "Поиск", tooltip: "Поиск среди людей и вакансий" } } },
  components: {
    search: { placeholder: { search: "Поиск" }, buttons: { close: "Закрыть" } },
    resultList: {
      infoPlug: { notFound: "Ничего не найдено" },
      subheader: { candidates: "КАНДИДАТЫ", vacancies: "ВАКАНСИИ", users: "СОТРУДНИКИ" },
    },
  },
};
