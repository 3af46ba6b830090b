/**
 * Holds the English texts that respondents see while taking a test. This group covers the question
 * form and the confirmation before a step without an answer, and the second covers the page around
 * it. Both are merged with groups of the same name from other text modules.
 */
export const components = {
  externalForm: {
    fields: {
      question: "Question",
      answers: "Enter you answer",
      multiVariants: "Choose correct options",
      singleVariants: "Choose correct option",
    },
    buttons: { finish: "Finish", next: "Next", back: "Back" },
    confirm: {
      title: "Go to next step",
      message: "Are you sure you want to go to the next step without giving an answer?",
      caption: "Submit",
      cancel: "Cancel",
    },
  },
};

/**
 * Names in double braces, such as `{{timer}}`, are filled in by i18next and must match the names
 * that the caller passes. The line breaks in the notice separate its paragraphs and list items.
 */
export const pages = {
  external: {
    timeLeft: "Time left: {{timer}} min",
    error: "This link is not valid",
    errorDescription: "Please reload your page and try again",
    success: "Thank you!",
    successDescription: "Your answers are accepted, you may close the page",
    start: "Start",
    timeIsUp: "Your time is up.",
    timeIsUpDescription: "Answers will be automatically sent, and now you can close this page",
    resultInfo: "You answered {{percent}}% of the questions correctly",
    notice: {
      header: "Notice before starting the test!",
      description:
        "Please do not leave the test page while completing it.\nAvoid using any external resources to search for answers — including other tabs, services, or applications.\n\nThe system monitors the following actions:\n\n— Switching to other tabs or windows\n— Using copy and paste actions\n\nThis information will be taken into account during result evaluation.",
    },
  },
};
