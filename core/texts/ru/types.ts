/**
 * Russian labels for yes/no choices and three kinds of chart.
 */
export default {
  constants: {
    yesNoBooleanChoices: { yes: "Да", no: "Нет" },
    charts: {
      funnelChart: "Воронка",
      pieChart: "Круговая диаграмма",
      barChart: "Столбчатая диаграмма",
    },
  },
};
