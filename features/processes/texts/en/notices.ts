/**
 * Contains the English texts for the notifications about processes and for the company-wide
 * settings of their chat messages. This sentence is a constant because `responsible` uses it
 * twice, as `message` and inside `on`, and both should read the same. `responsibleStep` instead
 * has its message in separate parts and once more as a whole in `on`, with line breaks, so a
 * change of wording has to be made in both places. The placeholders `{{name}}` and `{{stepName}}`
 * stand for the process and the step and must keep these names to be filled in.
 */
const responsibleFor = "You have been assigned as responsible for the process: {{name}}.";

/** Texts of the notifications. Those in `on` appear on the screen when a notification arrives, `wish` and `about` at its switch. */
export const notices = {
  title: "Processes",
  process: {
    title: "New process",
    wish: "New process",
    about: "Receive notifications when a process is assigned",
    message: "You have been assigned to the process: {{name}}",
  },
  activeStep: {
    title: "New process step activated",
    wish: "New process step activated",
    about: "Receive notifications when a new step is activated",
    message: "Activated new process step: {{name}}",
  },
  responsibleStep: {
    title: "New process step activated: Responsible",
    wish: "New process step activated: Responsible",
    about: "Receive notifications when a new step is activated: Responsible",
    message: "You have been assigned as responsible.",
    process: "Process: {{name}}.",
    step: "Step: {{stepName}}.",
    on: {
      title: "New process step activated: Responsible",
      message: "You have been assigned as responsible.\nProcess: {{name}}.\nStep: {{stepName}}.",
    },
  },
  abandonedStep: {
    title: "A process step without a responsible employee",
    wish: "A process step without a responsible employee",
    about: "Receive notifications when nobody is left who is responsible for a step",
    message: "Nobody is left who is responsible for the step “{{stepName}}” of the process “{{name}}”",
  },
  responsible: {
    title: "New process: Responsible",
    wish: "New process: Responsible",
    about: "Receive notifications when assigned as responsible",
    message: responsibleFor,
    on: { title: "New process: Responsible", message: responsibleFor },
  },
};

/** Company-wide settings of processes. */
export const processesSettings = {
  form: {
    fieldLabel: {
      discordWebhookUrl: "Discord webhook URL",
      discordNotificationsAssigned: "Discord notifications for assigned process",
    },
    validation: { discordWebhookUrl: "Enter a full web address that begins with https://" },
  },
};
