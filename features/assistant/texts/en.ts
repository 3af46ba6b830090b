/**
 * English texts of the support chat; the chat panel reads `input.loading` or `input.button.hover`
 * for its send button, depending on whether an answer is pending.
 */
export default {
  tray: { toolItem: { assistant: { tooltip: "Support chat" } } },
  modal: {
    title: "Vorkan support",
    firstMessage: "Hi! How can i help you?",
    closeButton: "Close",
    error: "Sorry, there was an error in the chat bot operation",
    input: { placeholder: "Message", loading: "Loading", button: { hover: "Send" } },
  },
};
