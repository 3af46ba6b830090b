/**
 * Holds the English search texts; the keys under subheader have to match the result kinds in the
 * store.
 */
export default {
  tray: { toolItem: { search: { caption: "Search", tooltip: "Global search across your entire app" } } },
  components: {
    search: { placeholder: { search: "Search" }, buttons: { close: "Close" } },
    resultList: {
      infoPlug: { notFound: "Not found" },
      subheader: { candidates: "CANDIDATES", vacancies: "VACANCIES", users: "EMPLOYEES" },
    },
  },
};
