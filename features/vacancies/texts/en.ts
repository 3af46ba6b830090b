export default {
  navMenu: { vacancies: "Vacancies" },
  helmet: "Vacancies",
  pages: { public: { list: { title: "Current vacancies" } } },
};
