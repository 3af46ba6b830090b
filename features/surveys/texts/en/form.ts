/*
 * Holds the English texts for building a survey form: its general settings, the application form
 * settings, the error messages and the question editor. The exports are plain objects built once
 * when the module loads, so a text is reached by its path of keys, such as
 * validation.fields.options.min. Local tables feed them: application goes into form, while kinds
 * and variable go into formQuestionsField. These are const, so they have to stand above the object
 * that reads them, or loading fails with a ReferenceError. The error texts for scales come from
 * scale.ts.
 */
import { scaleValidation } from "./scale.ts";

/**
 * The same key occurs at several levels with different wording, so the level matters: skills is
 * the heading "Skills" at the top, "Add skill" under button.label and "Select skill" under
 * placeholder. Likewise salaryExpectations is "Available currencies" as a heading but "Salary
 * expectations" as a label.
 */
const application = {
  title: "Application form settings",
  mainInfo: "Main information",
  address: "Address",
  portfolios: "Portfolio",
  education: "Education",
  skills: "Skills",
  experience: "Job experience",
  languages: "Languages",
  files: "Files",
  salaryExpectations: "Available currencies",
  additionalContacts: "Additional contacts",
  allowSalaryRange: "The candidate may name a salary range",
  label: {
    name: "Name",
    birthDate: "Birth date",
    description: "Description",
    firstName: "First name",
    lastName: "Last name",
    middleName: "Middle name",
    gender: "Gender",
    email: "Email",
    phoneNumber: "Phone",
    postalCode: "Postal code",
    country: "Country",
    city: "City",
    address: "Address",
    custom: "Allow the candidate to add their own options",
    portfolios: "Portfolio",
    specialty: "Specialty",
    university: "University",
    studyPeriod: "Study period",
    degree: "Degree",
    company: "Company",
    position: "Position",
    workPeriod: "Working period",
    skills: "Skills",
    languages: "Languages",
    salaryExpectations: "Salary expectations",
    filesLimit: "Allowed number of files",
    allowSalaryRange: "Allow salary range",
    additionalContacts: "Additional contacts",
    other: "Other",
  },
  tooltip: {
    makeOptional: "Make optional",
    alwaysRequired: "Required field",
    makeRequired: "Make required",
  },
  button: {
    label: {
      portfolios: "Add porfolio",
      skills: "Add skill",
      languages: "Add language",
      additionalContacts: "Add additional contact",
      contacts: "Add contact",
      educations: "Add education",
    },
  },
  placeholder: { additionalContacts: "Select contact type", skills: "Select skill", languages: "Select language" },
};

/**
 * The changeType dialog warns that the created questions will be lost, so it has to be shown
 * before the type changes, not after. The application texts are nested by reference, which gives
 * paths such as form.field.application.label.city.
 */
export const form = {
  sectionTitle: { mainInfo: "Main information", description: "Description" },
  fieldLabel: { name: "Name", status: "Status", isAnonymous: "Anonymous form", type: "Type" },
  buttonLabel: { save: "Save" },
  confirm: {
    changeType: {
      title: "Change type",
      message: "Are you sure you want to change type? All created questions will be deleted",
      button: { submit: "Confirm", cancel: "Cancel" },
    },
  },
  tooltip: { evaluationAnon: "An anonymous form can be created for the following types: Data collection, Survey" },
  field: { application },
};

/**
 * Title only; the message for a missing choice is validation.responsible.required.
 */
export const responsibleField = { title: "Responsible" };

/**
 * Messages are grouped by field and then by the rule that failed: required for a missing value,
 * max for one that is too long, min for too few entries. The limits of 190, 500 and 5000
 * characters are just words here and check nothing, so a limit changed in the check must be
 * changed in its text too. The scale entry is the very object exported by scale.ts, so an edit
 * there shows up here.
 */
export const validation = {
  name: { required: "Name is required field", max: "Name must be less 190 characters" },
  status: { required: "Status is required field" },
  type: { required: "Type is required field" },
  fields: {
    required: "Fields is required field",
    fieldType: { required: "Type is required field" },
    question: { required: "Question is required field", max: "Field must contain no more than 500 characters." },
    isRequired: { required: "Required is required field" },
    options: {
      text: { required: "Text is required field", max: "Text must be less 190 characters" },
      min: "Field must have at least 1 option",
    },
    skill: { required: "Skill is required field" },
    grid: {
      columns: {
        min: "A minimum of 1 column is required",
        label: { required: "Column name is a required field", max: "Column name must be less 190 characters" },
      },
      rows: {
        min: "A minimum of 1 row is required",
        label: { required: "Row name is a required field", max: "Row name must be less 190 characters" },
      },
    },
  },
  scale: scaleValidation,
  responsible: { required: "Responsible is required field" },
  description: { max: "Description must not be more than 5000 characters" },
  filesLimit: { invalid: "Enter a whole number" },
};

/**
 * Written once and spread into both titles and buttons of formQuestionsField, so the wording has
 * to work as a heading and as a button. Keys with a hyphen need bracket access, as in
 * kinds["check-grid"].
 */
const kinds = {
  text: "Text",
  "check-group": "Several from the list",
  "radio-group": "One from the list",
  "check-grid": "Grid (Several answers)",
  "radio-grid": "Grid (One answer)",
  survey: "Survey",
  evaluation: "Evaluation",
};

/** Texts about the variable for the evaluated person's name. */
export const variable = {
  tooltip:
    "You can use the variable {{variable}}. After the assignment, the name of the appraise will be used instead of the variable. Click on icon to copy variable.",
  copied: "Variable {{variable}} copied",
};

/**
 * Spread order decides which text wins if a key is repeated: in titles the keys after kinds would
 * override it, while in buttons kinds comes last and would override addQuestion. No keys clash at
 * present. The marker {{place}} is filled in by the caller; with 2 the text reads "Answer 2".
 */
export const formQuestionsField = {
  titles: {
    ...kinds,
    selectFieldTypeVariant: "Select field type variant",
    question: "Question",
    requiredAnswer: "Required question",
    verify: "Rate after completion",
    answers: "Answers",
    answer: "Answer {{place}}",
  },
  buttons: { addQuestion: "Add field", ...kinds },
  validation: {
    questions: { required: "Questions is required field, add at least 1 question using button below" },
    fieldType: { required: "Field type is required field" },
  },
  alert: "To create a forms, add at least 1 question using button below",
  tooltip: { variable: variable.tooltip },
  notification: { copyVariable: variable.copied },
};
