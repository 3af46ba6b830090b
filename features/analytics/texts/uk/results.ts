/**
 * Holds the Ukrainian wording around report results: chart types, notes about deleted items, group
 * bounds, and survey and eNPS figures. The bounds in `schemasInfo.properties`, such as
 * "18-22/23-27", are plain text, so editing them changes what is read and not how anything is
 * counted. Minimum, maximum and average have two sets of labels in `summarySurveyReport`: the
 * direct ones describe results, and those under `average` describe average results, so the sets
 * are not interchangeable.
 */
export const results = {
  sectionBox: {
    tooltip: { barChart: "Стовпчаста діаграма", pieChart: "Кругова діаграма", funnelChart: "Воронка" },
    alert: { diagram: "Діаграма наведена лише як приклад. Усі дані в ній вигадані." },
  },
  lost: { some: "без видалених", all: "видалено", later: "разом із видаленими" },
  schemasInfo: {
    default: "Типово",
    properties: {
      countCandidatesByAgeGroupInstance: "18-22/23-27/28-32/33-37/38+",
      countActiveEmployeesForPeriod: "<1 / 1 - 3 / 3+ - 7 / 14+ - 30 / > 30",
      countUsersByExperienceCategory: "<1 / >1 / >2 / >3",
    },
  },
  summarySurveyReport: {
    scale: "Шкала",
    min: "Найменший результат",
    max: "Найбільший результат",
    avg: "Середній результат",
    count: "Кількість учасників",
    custom: "Власна шкала",
    average: {
      min: "Найменший середній результат",
      max: "Найбільший середній результат",
      avg: "Загальний середній результат",
    },
  },
  reportsSurveyDiagramBlock: {
    button: { variant: { avg: "Середній результат", min: "Найменший результат", max: "Найбільший результат" } },
  },
  reportsEnpsDiagramBlock: {
    title: { enps: "eNPS", engagementRate: "Рівень залученості" },
    chart: { promoters: "Прихильники", passives: "Нейтральні", detractors: "Критики" },
    button: { variant: { categories: "За категоріями", rating: "За балами" } },
  },
};
