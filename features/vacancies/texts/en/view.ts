/**
 * Provides the English texts for viewing a vacancy: its information boxes, its platforms page and
 * its preview. Keys ending in `_one` and `_other` are plural forms that i18next selects by
 * `count`: with the base key `years`, a count of 1 gives "year" and 5 gives "years". The base key
 * itself has no entry, so a lookup needs the count.
 */
export const boxes = {
  deleted: "This vacancy has been deleted",
  mainInfoBox: {
    sectionTitle: "Main information",
    iconTooltip: {
      status: "Status",
      location: "Location",
      jobExperience: "Job experience",
      salary: "Salary",
      department: "Department",
      feedback: "Feedback",
      employments: "Employment types",
    },
    sectionExperience: { from: "From", to: "to", upTo: "Up to", years_one: "year", years_other: "years" },
    sectionCashSalary: { from: "From", to: "to", upTo: "Up to" },
  },
  publicKeyInfoBox: {
    sectionCashSalary: { title: "Salary" },
    sectionExperience: { title: "Work experience" },
    sectionEmploymentType: { title: "Employment type" },
    sectionAddress: { title_one: "Office", title_other: "Offices" },
  },
  stepsVerticalViewBox: {
    title: { steps: "Steps" },
    alert: { default: "Using default automations", custom: "Using custom automations" },
    tooltip: { automations: "Automations", description: "Description" },
    infoText: { noInformation: "No information" },
  },
  vacanciesPlatforms: {
    informText: { noPlatforms: "Currently, this vacancy does not have any platforms. You can add them manually" },
    buttonLabel: { addPlatform: "Add platform" },
  },
};

/**
 * `{{name}}` has to be passed with the back title, or the link has no name to show.
 */
export const platforms = {
  pageTitle: "Platforms",
  goBackTitle: "Back to {{name}}",
  columnTitle: { name: "Name", created: "Created" },
  tooltip: { reloadList: "Reload platforms list" },
};

export const preview = {
  title: "Preview",
  tabs: { publication: "Vacancy publication" },
  buttons: { backToVacancy: "Back to vacancy" },
};
