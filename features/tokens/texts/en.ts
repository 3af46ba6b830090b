/**
 * English texts for links, where keys such as `surveyIcon` and `linkCopied.quiz` must match the
 * kinds, because the code builds them from these.
 */
export default {
  components: {
    assignedLinksBox: {
      title: "Assigned links",
      button: { showFullList: "Show full list" },
      message: { linkCopied: { survey: "Form link copied", quiz: "Test link copied" } },
      tooltip: { surveyIcon: "Form", quizIcon: "Test", copyLink: "Copy link" },
    },
    actionMenu: { delete: "Delete", confirmDelete: "Delete the link for '{{name}}'?" },
  },
};
