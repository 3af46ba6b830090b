/**
 * Holds the English texts about people: contacts, education, experience, children and portfolios.
 * The contact types are named once here and used in two places, as the choices of
 * `additionalContactSelectField` and as icon tooltips of `additionalContactBox`. A type added to
 * this object therefore appears under both paths, for example `contactType.phone` and
 * `iconTooltip.phone`. The tooltips mix these names with `copyContact`, so a type with that key
 * would replace the copy label.
 */
const contactTypes = {
  other: "Other",
  phone: "Phone",
  email: "Email",
  telegram: "Telegram",
  facebook: "Facebook",
  instagram: "Instagram",
  viber: "Viber",
  linkedin: "LinkedIn",
  skype: "Skype",
  slack: "Slack",
  whatsapp: "WhatsApp",
  discord: "Discord",
};

/**
 * Spread into `components` after the other component files except `blocks`, so a top-level name
 * here wins over the same name in those. `studyPeriod` needs both years, and 2015 and 2019 give
 * “2015 - 2019”; `studyPeriodUntilNow` uses only the first and gives “2015 - until now”. Platforms
 * have their own keys, which differ in case from the contact types: LinkedIn is `linkedIn` under
 * `platformType` but `linkedin` under `contactType`. A key from one set thus cannot be looked up
 * in the other.
 */
export default {
  mainInfoBox: {
    iconTooltip: { copyPhone: "Copy phone", copyEmail: "Copy email" },
    copied: "Copied",
  },
  inviteLink: {
    tooltip: { copy: "Copy registration link", copied: "Copied" },
    alertTitle: { default: "Invitation successfully sent to email" },
    notification: { default: "Link copied" },
  },
  additionalContactSelectField: {
    placeholder: "Select additional contacts",
    contactType: contactTypes,
  },
  additionalContactMultiSelectField: {
    label: "Additional contacts",
    placeholder: "Select additional contacts",
  },
  additionalContactBox: {
    title: "Additional contacts",
    copied: "Contact copied",
    iconTooltip: { copyContact: "Copy contact", ...contactTypes },
    tooltip: { primary: "This is an emergency contact" },
  },
  additionalContactInfo: {
    informText: {
      noAdditionalContacts:
        "Now this employee does not have any additional contact. You can add them manually",
    },
    buttonLabel: { addContact: "Add Contact" },
    dropdownLabel: { type: "Type", value: "Value", note: "Notes" },
    tooltip: { title: "This is an emergency contact", deleteContact: "Delete Contact" },
  },
  educationInfo: {
    buttonLabel: { addEducation: "Add education" },
    informText: {
      noEducation: "Now this employee does not have any education. You can add it manually",
    },
  },
  educationField: {
    university: "University",
    specialty: "Specialty",
    degree: "Degree",
    startYear: "Start year (YYYY)",
    endYear: "End year (YYYY)",
    currentlyStudying: "Currently studying",
    tooltip: { delete: "Delete education" },
  },
  educationBox: {
    title: "Education",
    tooltip: { title: "Education" },
    studyPeriod: "{{startYear}} - {{endYear}}",
    studyPeriodUntilNow: "{{startYear}} - until now",
  },
  experienceInfo: {
    buttonLabel: { addExperience: "Add experience" },
    informText: {
      noExperience: "Currently this candidate does not have experience. You can add it manually",
    },
  },
  experienceField: {
    company: "Company",
    position: "Position",
    startDate: "Start date",
    endDate: "End date",
    isCurrent: "Current place of work",
    note: "Details",
    tooltip: { delete: "Delete experience" },
  },
  experienceBox: {
    title: "Work Experience",
    tooltip: { title: "Work Experience" },
    experienceCurrent: "current",
    experienceUnknown: "unknown",
  },
  childBox: { title: "Children", gender: "Gender" },
  childInfo: {
    buttonLabel: { addChild: "Add child" },
    informText: { noChild: "Now this employee does not have any child. You can add it manually" },
    tooltip: { deleteChild: "Delete" },
  },
  childField: { name: "Name", birthDate: "Birthdate" },
  portfolioBox: {
    title: "Portfolios",
    dropdownLabel: { platform: "Platform", link: "Link", comment: "Comment" },
    informText: {
      noPortfolios: "Now this employee does not have any Portfolios. You can add them manually",
    },
    buttonLabel: { addPortfolio: "Add Link" },
    tooltip: { deletePortfolio: "Delete Portfolio" },
    iconTooltip: { copyPortfolio: "Copy link" },
    copied: "Link copied",
  },
  platformSelectField: {
    placeholder: "Select platform",
    platformType: {
      other: "Other",
      gitHub: "GitHub",
      gitLab: "GitLab",
      bitbucket: "Bitbucket",
      figma: "Figma",
      dribbble: "Dribbble",
      behance: "Behance",
      linkedIn: "LinkedIn",
      sketch: "Sketch",
      adobe: "Adobe",
      inVision: "InVision",
      artStation: "ArtStation",
      upwork: "Upwork",
      fiverr: "Fiverr",
      freelancer: "Freelancer",
      stackOverflow: "Stack Overflow",
      medium: "Medium",
    },
  },
};
