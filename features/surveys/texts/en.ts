export default {
  navMenu: { group: "Forms", forms: "List", results: "Results", evaluations: "Evaluations", evaluationResults: "Evaluation results" },
  helmetExternal: "Form",
};
