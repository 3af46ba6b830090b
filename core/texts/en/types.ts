/**
 * English texts for yes/no choices and chart kinds, under `types.constants`.
 */
export default {
  constants: {
    yesNoBooleanChoices: { yes: "Yes", no: "No" },
    charts: { funnelChart: "Funnel chart", pieChart: "Pie chart", barChart: "Bar chart" },
  },
};
