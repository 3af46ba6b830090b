/**
 * Contains the English texts for viewing, rating and verifying form results. The first export
 * covers the separate boxes of a result, the second the list, info and edit pages with their
 * notifications. Markers in double braces are filled in by the caller under exactly these names:
 * answerInfo with answers 5 and count 3 reads "Questions: 5. Rated: 3", and answersWithError is
 * the number of answers still without a rating. The respondent column has separate words for
 * employees, candidates and anonymous respondents. Of the two notifications, update has a title
 * and a message, delete just a message.
 */
export const resultBoxes = {
  resultsInfoBox: { sectionTitle: "Main information", iconTooltip: { form: "Form", status: "Status", responsible: "Responsible" } },
  resultsForm: { button: { submit: "Submit" }, alert: { answers: { error: "{{answersWithError}} Answer(s) left unappreciated" } } },
  resultRatingBox: {
    title: "Result",
    answerInfo: "Questions: {{answers}}. Rated: {{count}}",
    text: {
      scale: "Scale",
      custom: "Custom",
      iconic: { max: "Max rating: {{max}}", min: "Min rating: {{min}}", average: "Average rating: {{average}}" },
    },
  },
  resultAdditionalInfoBox: {
    title: { additionalInformation: "Additional Information" },
    iconTooltip: { filling: "Date of filling", assignedBy: "Assigned by", assignment: "Date of assignment", reviewer: "Reviewer" },
  },
};

/** Texts of the results section. */
export const results = {
  pages: {
    list: {
      pageTitle: { results: "Form results" },
      columnTitle: { name: "Name", survey: "Form", respondent: "Respondent", filled: "Filled", reviewStatus: "Review status" },
      columnContent: {
        respondent: { user: "Employee", candidate: "Candidate" },
        isAnonymous: "Anonymous form",
        anonymous: "Anonymous",
      },
      tooltip: { reloadList: "Reload forms list" },
      inputPlaceholder: { search: "Search forms results" },
    },
    info: {
      goBackButtonTitle: "Back to forms results",
      title: { anonymous: "Anonymous form" },
      answersSection: { empty: "No answer" },
      divider: { rating: "Rating" },
    },
    edit: { goBackButtonTitle: "Back to form result" },
  },
  module: {
    notification: {
      update: { title: "Verified", message: "The form result is successfully verified" },
      delete: { message: "The form result is successfully deleted" },
    },
  },
};
