/**
 * Ukrainian texts for whole pages: not found, forbidden, terms of use and the processing of demo
 * data. The index keeps them under `pages`, apart from the shared `sections.pages` group.
 */
export default {
  notFound: {
    pageNotFound: "Сторінку не знайдено",
    somethingWentWrong: "Щось пішло не так",
    serverError: "Оновіть сторінку або поверніться на головну",
    goBack: "Назад",
    goHome: "На головну",
  },
  forbidden: { forbidden: "Доступ заборонено", goBack: "Назад", goHome: "На головну" },
  termsAndConditions: { title: "Умови використання", buttons: { goBack: "Назад" } },
  processing: {
    title: "Обробка демоданих",
    description: "Це може тривати кілька хвилин, зачекайте, будь ласка.",
    serverError: "Ми працюємо з демоданими у вашому робочому просторі Vorkan.",
  },
};
