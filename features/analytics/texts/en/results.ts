/** Texts for the results of a report. */
export const results = {
  sectionBox: {
    tooltip: { barChart: "Bar chart", pieChart: "Pie chart", funnelChart: "Funnel chart" },
    alert: { diagram: "The diagram is provided for illustration purposes only. All data in it is fictitious." },
  },
  lost: { some: "without deleted ones", all: "deleted", later: "including deleted ones" },
  schemasInfo: {
    default: "Default",
    properties: {
      countCandidatesByAgeGroupInstance: "18-22/23-27/28-32/33-37/38+",
      countActiveEmployeesForPeriod: "<1 / 1 - 3 / 3+ - 7 / 14+ - 30 / > 30",
      countUsersByExperienceCategory: "<1 / >1 / >2 / >3",
    },
  },
  summarySurveyReport: {
    scale: "Scale",
    min: "Minimum result",
    max: "Maximum result",
    avg: "Average result",
    count: "Number of participants",
    custom: "Custom",
    average: { min: "Minimum average result", max: "Maximum average result", avg: "Overall average result" },
  },
  reportsSurveyDiagramBlock: { button: { variant: { avg: "Average result", min: "Minimum result", max: "Maximum result" } } },
  reportsEnpsDiagramBlock: {
    title: { enps: "eNPS", engagementRate: "Engagement rate" },
    chart: { promoters: "Promoters", passives: "Passives", detractors: "Detractors" },
    button: { variant: { categories: "By categories", rating: "By points" } },
  },
};
