export default {
  navMenu: { group: "Tests", tests: "List", questions: "Questions", results: "Results" },
  helmetExternal: "Test",
};
