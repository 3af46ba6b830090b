/**
 * Holds the English texts of the skills section, read by key paths such as
 * `skills:components.viewBox.title`. The nesting is part of the key, so moving or renaming an
 * entry breaks the lookups that use it, and i18next then shows the key itself unless a fallback
 * has the text. The part in double braces is filled in when a notification is shown and must keep
 * the name `message`. The message for missing ranges is used by both the form schema and the list
 * of levels. The limit of 190 characters is plain text and does not follow the validation rule.
 */
export default {
  components: {
    multiSelectField: { label: "Skills", placeholder: "Select skills" },
    singleSelectField: { label: "Skill", rangeLabel: "Range", dialogTitle: "Skill", placeholder: "Select skill" },
    editSkillsRanges: {
      infoText: { noSkills: "Now this employee does not have any skills. You can add them manually" },
      buttonLabel: { addSkill: "Add skill" },
      tooltip: { deleteSkill: "Delete skill" },
    },
    viewBox: { title: "Skills", infoText: { notSelected: "Not selected" } },
    form: { sectionTitle: { ranges: "Ranges" } },
    fieldGroup: {
      fieldLabel: { colorIndicator: "Color indicator", name: "Name" },
      buttons: { addRange: "Add range" },
      alert: { range: "Now this skill does not have any ranges. You can add them manually" },
    },
    forms: {
      validation: {
        ranges: { required: "Ranges is required field" },
        range: { required: "Range name is required field", max: "Range name must be less 190 characters" },
      },
    },
  },
  pages: {
    create: {
      title: { addSkill: "Add Skill" },
      buttons: { backToSkills: "Back to skills" },
    },
    list: {
      pageTitle: { skills: "Skills" },
      tooltip: { reloadList: "Reload skills list", addSkill: "Add skill" },
      inputPlaceholder: { search: "Search skills" },
    },
  },
  module: {
    notification: {
      create: { message: "The skill '{{message}}' is successfully created" },
      update: { message: "The skill '{{message}}' is successfully updated" },
      delete: { message: "The skill '{{message}}' is successfully deleted" },
    },
  },
  navMenu: { skills: "Skills" },
  rolesBlock: {
    title: "Skills",
    primary: { skills: { module: { read: "Skills, view", write: "Skills, create/edit/delete" } } },
    secondary: {
      skills: {
        module: {
          read: "Access to the Skills page and information about skills.",
          write: "Ability to create, edit, delete skills.",
        },
      },
    },
  },
  helmet: "Skills",
};
