/**
 * Ukrainian texts of the support chat; the key tree must match the other languages, while the
 * wording may differ freely.
 */
export default {
  tray: { toolItem: { assistant: { tooltip: "Чат підтримки" } } },
  modal: {
    title: "Підтримка Vorkan",
    firstMessage: "Вітаю! Чим можу допомогти?",
    closeButton: "Закрити",
    error: "На жаль, чат-бот зараз не відповідає",
    input: { placeholder: "Повідомлення", loading: "Завантаження", button: { hover: "Надіслати" } },
  },
};
