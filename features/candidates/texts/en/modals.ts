/**
 * Holds the texts of the dialogs about hirings, mostly those that finish, archive or correct one.
 * Labels, results, messages and buttons that several dialogs share are declared once at the top
 * and placed in each dialog by reference, so rewording one of them changes every dialog that uses
 * it. A dialog that needs other words has its own object instead, as stepBoxStepper does with its
 * Confirm button.
 */
const buttons = { cancel: "Cancel", submit: "Submit" };
/** The possible results of the current step. */
const step = { success: "Step completed successfully", reject: "Step rejected", unset: "Reset step" };
/**
 * The archive dialog takes both messages, whereas statusDetermination picks only status and
 * changeClosedStep only step. A message added here therefore reaches the archive dialog alone
 * until the others name it.
 */
const required = { step: "Step is required field", status: "Status is required field" };
/**
 * The name of the step is filled in when the text is shown: a stepName of "Interview" gives
 * "Active step status: Interview". The finishHiring dialog copies both labels and adds one for the
 * note, leaving this object unchanged.
 */
const inputLabel = { stepStatus: "Active step status: {{stepName}}", step: "Final step of hiring" };

/**
 * Several keys repeat values of the records and must keep their spelling. The results success,
 * reject and unset are statuses of a step; pending has no text among them, so a select that uses
 * these labels should not offer it. In hiringHistory, process, withdrawn, rejected and successful
 * are the four step types, and automations is an extra group beside them.
 */
export const modals = {
  statusDetermination: {
    title: "Status Determination",
    alert: {
      hiringProcess: "The current candidate has incomplete hiring processes.If necessary, select how hiring processes ended.",
    },
    inputLabel,
    selectLabel: { step },
    validation: { required: { status: required.status } },
  },
  archive: {
    title: "Candidate archivation",
    alert: { hiringProcess: "The candidate has incomplete hiring processes. Please select how hiring processes ended" },
    inputLabel,
    selectLabel: { step },
    validation: { required },
    buttons,
  },
  finishHiring: { title: "Finish hiring", inputLabel: { ...inputLabel, note: "Note" }, selectLabel: { step }, buttons },
  changeClosedStep: {
    title: "Change final step",
    inputLabel: { step: "Close step" },
    validation: { required: { step: required.step } },
    buttons,
  },
  stepBoxStepper: {
    title: "Do you confirm this action?",
    titleNote: "Comment",
    tooltip: { comment: "Comment" },
    messages: {
      closing:
        "The {{name}} step is the final one. After confirmation, the vacancy will be considered closed for this candidate. You can always open a vacancy again undoing the closing step!",
      specified: "You may specify the reason of rejection. You can always return this step to its original state!",
    },
    buttons: { cancel: "Cancel", confirm: "Confirm" },
  },
  addExistsCandidateToVacancy: {
    title: "Add vacancy",
    titleOfCandidate: "Add candidate",
    // the first letter of "сandidate" is Cyrillic
    messages: { exists: "The сandidate is already in active hiring for this vacancy" },
    validation: { vacancy: { required: "Vacancy is required field" }, candidate: { required: "Candidate is required field" } },
    buttons,
  },
  hiringModal: { title: "Hiring history" },
  hiringHistory: {
    iconTooltip: { candidate: "Candidate", step: "Hiring status", note: "Comment" },
    text: {
      process: "In hiring process",
      withdrawn: "Candidate refusal",
      rejected: "Rejected",
      successful: "Hiring completed successfully",
      automations: { applied: "Automation applied", notApplied: "Automation not applied" },
    },
  },
  quizzes: { getCandidateLink: { title: "Test assignment", button: { getLink: "Get link" } } },
};
