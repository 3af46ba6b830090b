/**
 * Holds the texts of the candidate form and of the parts around it. The first object becomes
 * components.form, while formParts is spread into components, so its top-level names must not
 * clash with those of boxes, hirings or list parts. Validation texts are grouped by field and then
 * by the rule that failed. The limits in them, such as 190 or 5000 characters, are only words: a
 * changed limit needs its text changed too. Placeholders keep their names when reworded: 1000 USD
 * and 2000 EUR give "min 1000 USD - max 2000 EUR". The numbered tag <0> marks the part that
 * react-i18next replaces with an element.
 */
export const form = {
  sectionTitle: {
    mainInfo: "Main information",
    address: "Address",
    recruiters: "Recruiters",
    additionalContacts: "Additional contacts",
    portfolios: "Portfolios",
    education: "Education",
    experience: "Work Experience",
    languages: "Languages",
    skills: "Skills",
    tags: "Tags",
    vacancies: "Vacancy information",
    files: "Files",
    note: "Notes",
  },
  fieldLabel: {
    firstName: "First name",
    lastName: "Last name",
    middleName: "Middle name",
    birthDate: "Birth date",
    status: "Status",
    email: "Email",
    phone: "Phone",
    country: "Country",
    city: "City",
    postalCode: "Postal code",
    address: "Address",
    recruiterIds: "Recruiters",
    salary: "Salary",
  },
  fieldPlaceholder: { birthDate: "Select date of birth" },
  buttonLabel: { save: "Save", deleteVacancy: "Delete vacancy" },
  informText: {
    vacancySalaryRange: { title: "Vacancy salary range", range: "min {{min}} {{minCurrency}} - max {{max}} {{maxCurrency}}" },
  },
  validation: {
    firstName: { required: "First name is required field", max: "First name must be less 190 characters" },
    lastName: { required: "Last name is required field", max: "Last name must be less 190 characters" },
    middleName: { max: "Middle name must be less 190 characters" },
    email: {
      valid: "Email must be a valid email",
      max: "Email must be a valid email",
      isRegistered: "Email is already in use. You can navigate to its candidate by clicking <0>link</0>",
    },
    phone: { invalid: "Phone must be format +XXXXXXXXXXX" },
    birthDate: {
      invalid: "Incorrect date format",
      min: "Birth year must not be earlier than {{value}}",
      max: "Birth year cannot be in the future",
    },
    status: { required: "Status is required field" },
    address: { max: "Address must be less 190 characters" },
    city: { max: "City must be less 190 characters" },
    postalCode: { max: "Postal code must not be more than 12 characters" },
    note: { max: "Note must not be more than 5000 characters" },
    contacts: {
      type: { required: "Contact type is required field" },
      value: { required: "Contact is required field", max: "Contact must be less 190 characters" },
      note: { max: "Note must not be more than 5000 characters" },
    },
    portfolios: {
      link: { required: "Link is required field", max: "Link must be less 190 characters" },
      note: { max: "Note must not be more than 5000 characters" },
    },
    educations: {
      university: { required: "University is required field", max: "University must be at most 190 characters long" },
      degree: { required: "Degree is required field", max: "Degree must be at most 190 characters long" },
      specialty: { required: "Specialty is required field", max: "Specialty must be at most 190 characters long" },
      startYear: {
        required: "Select the start year",
        min: "Start year must be started from 1900",
        max: "Start year must be at most 3100",
        invalid: "Start year must be a whole number",
      },
      endYear: {
        less: "End year must not be less than start year",
        min: "End year must be started from 1900",
        max: "End year must be at most 3100",
        invalid: "End year must be a whole number",
      },
    },
    experiences: {
      company: { required: "Company is required field", max: "Company must be at most 190 characters long" },
      position: { required: "Position is required field", max: "Position must be at most 190 characters long" },
      startDate: { required: "Select start date", invalid: "Start date invalid", less: "Start date must be less then end date" },
      endDate: { invalid: "End date invalid", greater: "End date must be greater then start date" },
      note: { max: "Note must not be more than 5000 characters" },
    },
    languages: { languageId: { required: "Language is required field" } },
    skills: { skillId: { required: "Skill is required field" } },
    vacancyRequired: "Vacancy is required field",
    stepIsRequired: "Step is required field",
    invalidSalaryFormat: "Invalid salary format",
    currencyRequired: "Currency is required field",
    vacancies: {
      platformFee: { max: "Platform fee must be less 190 characters" },
      closedAt: { required: "Date of completion of the hire is required field" },
    },
  },
};

/** The hirings in the form, and the CV from which it fills itself. */
export const formParts = {
  createPageOptions: {
    tooltip: {
      parsing: "Total number of available scans for the organization.",
      extractCv: "Extract CV data",
      noScans: "No scans available",
      attached: "The CV is attached",
      noText: "It holds no text, probably because it is a scan. Please fill in the form yourself.",
    },
  },
  vacanciesField: {
    buttonLabel: { addVacancy: "Add vacancy" },
    informText: { noVacancies: "Now this employee does not have any vacancies. You can add them manually" },
    stepAutomationParamsField: {
      divider: { automations: "Automations" },
      tooltip: {
        cantSendEmail: "Automatic letter sending is not possible, the candidate does not have an correct email address",
        edit: "Edit",
      },
    },
  },
  vacanciesFieldsGroup: {
    platformFee: { label: "Platform fee", placeholder: "Enter platform fee" },
    fieldLabel: { closedAt: "Date of completion of the hire" },
  },
};
