/**
 * Holds the Ukrainian search texts; the subheader keys are result kinds, so translate their values
 * and keep their names.
 */
export default {
  tray: { toolItem: { search: { caption: "Пошук", tooltip: "Пошук серед людей і вакансій" } } },
  components: {
    search: { placeholder: { search: "Пошук" }, buttons: { close: "Закрити" } },
    resultList: {
      infoPlug: { notFound: "Нічого не знайдено" },
      subheader: { candidates: "КАНДИДАТИ", vacancies: "ВАКАНСІЇ", users: "СПІВРОБІТНИКИ" },
    },
  },
};
