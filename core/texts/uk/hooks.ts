/**
 * Ukrainian texts for confirming navigation away from unsaved data and for closing snackbars.
 */
export default {
  confirmNavigation: {
    title: "Піти зі сторінки?",
    message: "Усі незбережені дані буде втрачено.",
    buttons: { cancel: "Скасувати", confirm: "Піти", saveDraft: "Зберегти чернетку" },
  },
  snackbarInitiator: { buttons: { close: "Закрити" } },
};
