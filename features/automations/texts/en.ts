/**
 * Holds the English texts of the automations feature as one nested object, read by string keys
 * such as "automations:archivation.text.months", so a renamed key breaks its lookups without a
 * type error in the callers shown. Names in double braces are filled in by the caller: useRuleText
 * passes count, day and date, and the archiving question passes name. Code asks for "afterTime"
 * with a count, and i18next picks the suffix: 1 takes afterTime_one, while 0 or 5 takes
 * afterTime_other. Under archivation.text, the keys immediately and afterTime follow the rule,
 * whereas months and years follow the frequency of a rule by date.
 */
export default {
  type: { mail: "Sending letter", form: "Form assignment", test: "Test assignment", archivation: "Archive" },
  chooseType: "Choose the type of automation",
  alert: "You can add automations to step",
  buttons: { add: "Add automation" },
  info: {
    mail: "The letter will be sent to the candidate after the current step is activated.",
    form: "The form will be assigned to the candidate after the current step is activated.",
    test: "The test will be assigned to the candidate after the current step is activated.",
  },
  source: { step: "Using default automations", vacancy: "Using custom automations" },
  fieldLabel: {
    theme: "Theme",
    mailTemplate: "Mail template",
    rule: "Archiving rules",
    frequency: "Frequency",
    daysCount: "Number of days",
    date: "Date",
  },
  mailSend: {
    label: { form: "Send a link to the form via letter.", test: "Send a link to the test via letter." },
    tooltip: {
      form: "A link to the form will be added at the end of the selected template.",
      test: "A link to the test will be added at the end of the selected template.",
    },
  },
  previewChanged: "Preview: changed",
  archivation: {
    rule: {
      immediately: "Archive immediately",
      afterTime: "Archive after a specified time",
      inDate: "Archive on selected date",
    },
    frequency: { months: "Monthly", years: "Annually" },
    text: {
      immediately: "The candidate's hiring process will be archived immediately after the activation of the current step.",
      afterTime_one: "Hirings of candidates will be archived after {{count}} day at current step.",
      afterTime_other: "Hirings of candidates will be archived after {{count}} days at current step.",
      months: "Hirings of candidates will be archived monthly on the {{day}} day at current step.",
      years: "Hirings of candidates will be archived annually on {{date}} at the current stage.",
    },
  },
  validation: {
    type: { required: "Automation type is required field" },
    templateId: { required: "Template is required field" },
    messageAccountId: { required: "Account is required field" },
    theme: { required: "Theme is required field", max: "Theme must be less 190 characters" },
    surveyId: { required: "Form is required field" },
    quizId: { required: "Test is required field" },
    days: { required: "Enter the number of days", max: "There are not that many days" },
  },
  modals: {
    archivations: {
      automationsApply: {
        title: "Automation",
        alert: { apply: "The hiring of candidate {{name}} will be archived" },
        button: { apply: "Apply", cancel: "Don`t apply" },
      },
    },
  },
};
