export default {
  navMenu: { vacancies: "Вакансії" },
  helmet: "Вакансії",
  pages: { public: { list: { title: "Відкриті вакансії" } } },
};
