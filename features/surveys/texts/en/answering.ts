/** Texts of the public page on which surveys are answered. */
export const external = {
  finish: { title: "Thank you!", subtitle: "Your answers are accepted, you may close the page" },
  error: {
    title: "Something went wrong...",
    subtitle: "Please reload your page and try again",
    unsent: "Your answers are still here, you may send them again",
    gone: "This link is no longer valid. Your answers may have been sent already",
  },
  alert: { isAnonymous: "This form is anonymous. Once submitted, no information about who filled it out will be stored." },
};

/**
 * The limit of 10000 characters is written into the sentence and not passed in, so the text has to
 * be changed together with the limit. Under `gridOptions.row`, the message concerns each row of a
 * grid, while `optionsRequired` speaks of a single item.
 */
export const externalForm = {
  validation: {
    required: "This is required field",
    max: "An answer can have at most 10000 characters",
    optionsRequired: "You must select the least one item",
    rating: { required: "Question rating is required" },
    gridOptions: { row: { min: "You must select the lest one item in each row" } },
  },
  textPlaceholder: "Enter you answer",
  submitButton: "Submit",
};

/**
 * Notes that describe how a question is answered, by text or by a scale that comes from the
 * evaluation.
 */
export const fieldViewContent = {
  text: "The answer is given in text format",
  evaluation: "The answer is given by a scale that is adjusted in the evaluation",
};

export const fieldViewList = { required: "Question is required to answer", verify: "Need to rate after filling" };
