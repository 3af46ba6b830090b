/**
 * English texts for leaving a page with unsaved data and for closing a snackbar.
 */
export default {
  confirmNavigation: {
    title: "Confirm navigation",
    message: "Are you sure you want to leave the page? All unsaved data will be lost.",
    buttons: { cancel: "Cancel", confirm: "Confirm", saveDraft: "Save draft" },
  },
  snackbarInitiator: { buttons: { close: "Close" } },
};
