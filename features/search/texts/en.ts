export default {
  components: {
    item: { tooltip: { search: "Global search across your entire app", text: "Search" } },
    search: { placeholder: { search: "Search" }, buttons: { close: "Close" } },
    resultList: {
      infoPlug: { notFound: "Not found" },
      subheader: { candidates: "CANDIDATES", vacancies: "VACANCIES", users: "EMPLOYEES" },
    },
  },
};
