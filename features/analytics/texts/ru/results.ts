/**
 * Holds the Russian texts for the results of a report, under the same keys as the English ones.
 * The ranges in schemasInfo.properties consist of digits and signs, so they are equal in both
 * languages and have to be changed in both places. Several labels occur more than once, such as
 * the average result in the summary and on a diagram button, because each block reads its own
 * branch; a new wording has to be repeated there.
 */
export const results = {
  sectionBox: {
    tooltip: { barChart: "Столбчатая диаграмма", pieChart: "Круговая диаграмма", funnelChart: "Воронка" },
    alert: { diagram: "Диаграмма приведена только для примера. Все данные в ней вымышлены." },
  },
  lost: { some: "без удаленных", all: "удалено", later: "вместе с удаленными" },
  schemasInfo: {
    default: "По умолчанию",
    properties: {
      countCandidatesByAgeGroupInstance: "18-22/23-27/28-32/33-37/38+",
      countActiveEmployeesForPeriod: "<1 / 1 - 3 / 3+ - 7 / 14+ - 30 / > 30",
      countUsersByExperienceCategory: "<1 / >1 / >2 / >3",
    },
  },
  summarySurveyReport: {
    scale: "Шкала",
    min: "Наименьший результат",
    max: "Наибольший результат",
    avg: "Средний результат",
    count: "Количество участников",
    custom: "Своя шкала",
    average: {
      min: "Наименьший средний результат",
      max: "Наибольший средний результат",
      avg: "Общий средний результат",
    },
  },
  reportsSurveyDiagramBlock: {
    button: { variant: { avg: "Средний результат", min: "Наименьший результат", max: "Наибольший результат" } },
  },
  reportsEnpsDiagramBlock: {
    title: { enps: "eNPS", engagementRate: "Уровень вовлеченности" },
    chart: { promoters: "Сторонники", passives: "Нейтральные", detractors: "Критики" },
    button: { variant: { categories: "По категориям", rating: "По баллам" } },
  },
};
