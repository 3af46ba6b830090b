/**
 * Holds the English texts for editing a vacancy: labels of the form, messages for rejected input
 * and the wording around its steps. The three groups land at different depths of the `components`
 * branch: `form` and `stepsField` directly in it, `validation` under `forms`. Some strings carry
 * more than words. The minimum number of steps arrives through `{{value}}`, the list of blocked
 * steps is wrapped in `<strong>` tags, and the confirmation contains a line break, so whatever
 * displays them has to handle these.
 */
export const form = {
  sectionTitle: {
    experienceAndSalary: "Experience and salary",
    description: "Description",
    platforms: "Platforms",
    public: "Publication",
    publish: "Publish vacancy",
    unpublish: "Unpublish vacancy",
    publicShortDescription: "Short description",
    keyInformation: "Key information",
  },
  fieldLabel: {
    status: "Status",
    isHot: "Hot vacancy",
    publicSalary: "Salary",
    publicEmploymentType: "Employment type",
    publicExperience: "Work experience",
    publicOffice: "Office",
  },
  inputLabel: { min: "Min", max: "Max" },
  dropdownLabel: { expFrom: "From", expTo: "To" },
  iconTooltip: {
    published: "Vacancy published",
    notPublished: "Vacancy not published",
    notOpen: "Not on the career page, since the vacancy is not open",
    publicUrl: "Go to",
    copyPublicUrl: "Copy",
  },
  publicAlertInfo: "Display key information for vacancy publication",
  requiredPermissions: "To create a vacancy you need the permissions “Steps, view page” and “Departments, view”.",
};

/**
 * The length limits 190, 5000 and 300 are written into the sentences, so changing a limit means
 * editing the text as well. Under `less`, equal bounds are described as valid: a salary from 1000
 * to 1000 fits the message, one from 1000 to 900 does not. `stepsField.min` has the same wording
 * as `alert` in the separate `stepsField` object, and the two need to change together.
 */
export const validation = {
  name: { required: "Name is required field", max: "Name must be less 190 characters" },
  status: { required: "Status is required field" },
  description: { max: "Description must not be more than 5000 characters" },
  note: { max: "Note must not be more than 5000 characters" },
  publicShortDescription: { max: "The short description must not exceed 300 characters." },
  cashCurrency: { required: "Currency is required field" },
  cashSalaryMax: { less: "Max salary must be greater or equal than min salary" },
  experienceTo: { less: "Experience to must be greater or equal than experience from" },
  platformsVacancies: { platformId: { required: "Platform is required field" } },
  stepsField: {
    min: "To create a vacancy, add at least {{value}} step using button below",
    description: { required: "Description is required field" },
  },
};

/** Texts for the steps of a vacancy, including the explanation why some cannot be removed. */
export const stepsField = {
  alert: "To create a vacancy, add at least {{value}} step using button below",
  gone: "A step that somebody has deleted is gone from this vacancy too",
  button: { addStep: "Add step", addAutomation: "Add automation", submit: "Submit" },
  fieldLabel: { customDescription: "Use an adapted description", customAutomation: "Use adapted automation" },
  divider: { description: "Description", automations: "Automations" },
  confirm: {
    title: "Disable custom automations?",
    message:
      "Are you sure you want to disable custom automations? The step will revert to the default automations.\nCurrent custom automation settings will be lost!",
  },
  activeCandidateStep: {
    title: "Unable to Save Changes",
    message: "You are trying to delete the following steps: <strong>{{steps}}</strong>",
    description: "There are currently candidates assigned to these steps. To delete them, please move the candidates to other steps first.",
  },
};
