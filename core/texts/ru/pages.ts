/**
 * Russian texts of whole-page messages, under `pages`. The home buttons of `notFound` and
 * `forbidden` have separate entries with equal wording, so a change to one leaves the other as it
 * is.
 */
export default {
  notFound: {
    pageNotFound: "Страница не найдена",
    somethingWentWrong: "Что-то пошло не так",
    serverError: "Обновите страницу или вернитесь на главную",
    goBack: "Назад",
    goHome: "На главную",
  },
  forbidden: { forbidden: "Доступ запрещен", goBack: "Назад", goHome: "На главную" },
  termsAndConditions: { title: "Условия использования", buttons: { goBack: "Назад" } },
  processing: {
    title: "Обработка демоданных",
    description: "Это может занять несколько минут, подождите, пожалуйста.",
    serverError: "Мы работаем с демоданными в вашем рабочем пространстве Vorkan.",
  },
};
