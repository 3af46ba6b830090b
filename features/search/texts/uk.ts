export default {
  components: {
    item: { tooltip: { search: "Пошук серед людей і вакансій", text: "Пошук" } },
    search: { placeholder: { search: "Пошук" }, buttons: { close: "Закрити" } },
    resultList: {
      infoPlug: { notFound: "Нічого не знайдено" },
      subheader: { candidates: "КАНДИДАТИ", vacancies: "ВАКАНСІЇ", users: "СПІВРОБІТНИКИ" },
    },
  },
};
