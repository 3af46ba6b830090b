/**
 * Gives the English texts of the notifications about forms and of the Discord settings. The three
 * kinds of notice share the keys title, wish, about and message, and {{name}} in a message takes
 * the name of the form or evaluation. Mind the keys: evaluation addresses the person responsible
 * for an evaluation, while responsible addresses the person who has to verify a form. The
 * evaluatee line exists for assigned alone.
 */
export const notices = {
  title: "Forms",
  assigned: {
    title: "Form assigned",
    wish: "Form assigned",
    about: "Receive notifications when a form is assigned",
    message: "You have been assigned to the form '{{name}}'",
    evaluatee: "About {{name}}",
  },
  evaluation: {
    title: "New Evaluation: Responsible",
    wish: "New Evaluation: Responsible",
    about: "Receive notifications when you are responsible for the evaluation",
    message: "You have been assigned the evaluation '{{name}}'",
  },
  responsible: {
    title: "Form verification",
    wish: "Form verification",
    about: "Receive notifications when you need to verify the form",
    message: "You need verify form '{{name}}'",
  },
};

/** Texts of the survey settings. */
export const surveysSettings = {
  form: {
    fieldLabel: {
      discordWebhookUrl: "Discord webhook URL",
      discordNotificationsFinishedSurvey: "Discord notifications for completed forms",
    },
    validation: { discordWebhookUrl: "Enter a full web address that begins with https://" },
  },
};
