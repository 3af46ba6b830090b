/**
 * Russian texts for leaving a page with unsaved data and closing a snackbar.
 */
export default {
  confirmNavigation: {
    title: "Уйти со страницы?",
    message: "Все несохраненные данные будут потеряны.",
    buttons: { cancel: "Отмена", confirm: "Уйти", saveDraft: "Сохранить черновик" },
  },
  snackbarInitiator: { buttons: { close: "Закрыть" } },
};
