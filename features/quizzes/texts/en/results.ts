/**
 * Supplies the English wording for viewing, checking and listing test results, as nested data that
 * shares its key tree with the Russian results texts. Units sit in the strings, so callers pass
 * bare numbers: finalGrade 80 gives "Final grade 80%", and grade 0.5 gives "Points: 0.5/1", where
 * the maximum of 1 is fixed text. The progress line needs both reviewed and all, so 3 and 5 give
 * "Checked 3 / 5". Of the two notifications, update carries a message slot while delete has none,
 * so a name passed to delete does not show. The finished status reads "Finished" in the list box
 * here, but "In review" in the resultStatus constants of the test texts.
 */
export default {
  components: {
    actionMenu: { title: { verify: "Verify", reVerify: "Change rating", copyLink: "Copy link" } },
    answer: { empty: "No answer", points: "Points: {{grade}}/1", note: "Notes", comment: "Comment" },
    answerField: {
      empty: "Empty answer",
      placeholder: "Enter you comment",
      verdict: { plus: "Correct", any: "Partial correct", minus: "Incorrect" },
    },
    form: {
      sectionTitle: { finalResult: "Final result" },
      text: {
        check: "Checked {{reviewed}} / {{all}}",
        finalGrade: "Final grade {{finalGrade}}%",
        neededGrade: "Need to score {{neededGrade}}%",
        note: "Comment",
      },
      tooltip: { passed: "Passed", failed: "Failed" },
      placeholder: { note: "Enter your comment" },
    },
    mainInfoBox: {
      sectionTitle: "Main information",
      iconTooltip: {
        user: "Employee",
        candidate: "Candidate",
        quiz: "Test",
        status: "Status",
        passGrade: "Passing score",
        grade: "Result",
        note: "Notes",
      },
      alert: "The test review is not available until the test has been completed.",
    },
    additionalInfoBox: {
      title: "Additional Information",
      iconTooltip: {
        assignedBy: "Assigned by",
        assignment: "Date of assignment",
        dateFilling: "Date of filling",
        timeFilling: "Time of filling",
        finalReviewer: "Final reviewer",
        questionsReviewer: "Questions reviewer",
      },
      text: { auto: "Automatically" },
    },
    simpleListBox: {
      title: { results: "Test results" },
      status: { failed: "Failed", finished: "Finished", passed: "Passed", started: "Started" },
      buttons: { showFullList: "Show full list" },
      messages: { linkCopied: "Link copied" },
    },
  },
  pages: {
    list: {
      pageTitle: { results: "Test Results" },
      columnTitle: { name: "Name", status: "Status", quiz: "Test", respondent: "Respondent", filled: "Filled" },
      columnContent: { unknown: "Unknown" },
      inputPlaceholder: { search: "Search test results" },
      tooltip: { reloadList: "Reload tests list" },
    },
    info: { goBackButtonTitle: "Back to results" },
    edit: { buttons: { backToResults: "Back to result info" } },
  },
  module: {
    notification: {
      update: { message: "The test result '{{message}}' is successfully updated" },
      delete: { message: "The test result is successfully deleted" },
    },
  },
};
