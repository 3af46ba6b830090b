/**
 * Russian texts of the support chat, with the same keys as the English ones, since the components
 * look them up by path.
 */
export default {
  tray: { toolItem: { assistant: { tooltip: "Чат поддержки" } } },
  modal: {
    title: "Поддержка Vorkan",
    firstMessage: "Здравствуйте! Чем могу помочь?",
    closeButton: "Закрыть",
    error: "К сожалению, чат-бот сейчас не отвечает",
    input: { placeholder: "Сообщение", loading: "Загрузка", button: { hover: "Отправить" } },
  },
};
