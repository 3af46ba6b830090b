/**
 * Ukrainian labels for yes/no choices and three kinds of chart.
 */
export default {
  constants: {
    yesNoBooleanChoices: { yes: "Так", no: "Ні" },
    charts: {
      funnelChart: "Воронка",
      pieChart: "Кругова діаграма",
      barChart: "Стовпчаста діаграма",
    },
  },
};
