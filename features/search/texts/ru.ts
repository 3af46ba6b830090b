export default {
  components: {
    item: { tooltip: { search: "Поиск среди людей и вакансий", text: "Поиск" } },
    search: { placeholder: { search: "Поиск" }, buttons: { close: "Закрыть" } },
    resultList: {
      infoPlug: { notFound: "Ничего не найдено" },
      subheader: { candidates: "КАНДИДАТЫ", vacancies: "ВАКАНСИИ", users: "СОТРУДНИКИ" },
    },
  },
};
