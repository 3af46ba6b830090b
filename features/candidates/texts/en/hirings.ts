/** Texts about hirings and their steps. */
export const hiringParts = {
  candidateStepsBox: { title: { active: "Vacancies", archive: "Archived vacancies" } },
  stepBoxVacancy: {
    department: "Department: {{department}}",
    employments: "Employment types: {{employments}}",
    platform: "Platform: {{platform}}",
    platformFee: "Platform fee: {{platformFee}}",
    salaryExpectations: "Salary expectations: {{salaryExpectations}} {{currency}}",
    location: "Office: {{location}}",
  },
  stepBoxStepper: {
    status: { unset: "Not reached", pending: "In progress", success: "Completed", reject: "Rejected" },
    tooltip: { automations: "Automations", description: "Description", setStatus: "Set status for this step" },
    activatedAt: "Step activated:",
    setFinalStep: "Final step {{step}} set",
    finalStepInfo: "There is an incomplete step {{step}}, complete it to continue",
    accept: "Accept",
    activateStep: "Activate step",
    resetStep: "Reset step",
    reject: "Reject",
    editingDisabled: "Editing disabled",
    nextClosedStep: "Change Final Step",
    addComment: "Add comment",
    closingStep: { successful: "Successful", rejected: "Rejected", withdrawn: "Withdrawn" },
  },
  vacancyActionMenu: {
    title: {
      addComment: "Add comment",
      hiringHistory: "Hiring history",
      finishHiring: "Finish hiring",
      archive: "Archive hiring",
      active: "Active hiring",
      delete: "Delete hiring",
    },
  },
  vacanciesCardInfoBox: { title: "Vacancies", buttons: { expandMore: "Expand more", expandLess: "Expand less" } },
  stepHistory: {
    iconTooltip: {
      pending: {
        process: "Activation date",
        rejected: "Hiring completion date",
        successful: "Hiring completion date",
        withdrawn: "Hiring completion date",
      },
      reject: "Closing date",
      success: "Completion date",
      unset: "Reset date",
    },
  },
};
