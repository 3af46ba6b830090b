export default {
  navMenu: { vacancies: "Вакансии" },
  helmet: "Вакансии",
  pages: { public: { list: { title: "Открытые вакансии" } } },
};
