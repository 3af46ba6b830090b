/**
 * Supplies the English texts for platforms, from select fields and forms to pages, notifications,
 * the menu and roles. Code finds them by path: `platforms:components.simpleListBox.publicLink`
 * gives "Public link", so a renamed or moved key has to change in its lookups too. `{{message}}`
 * is replaced on translation; with "Radio" the create text reads "The platform 'Radio' is
 * successfully created". The `candidatesVacancies` tooltip explains two bare numbers in a list
 * row, so its word order must follow theirs.
 */
export default {
  components: {
    multiSelectField: { label: "Platforms", placeholder: "Select platforms" },
    singleSelectField: { label: "Platform", dialogTitle: "Select platform", placeholder: "Select platform" },
    simpleListBox: {
      title: "Platforms",
      publicLink: "Public link",
      buttons: { showFullList: "Show full list" },
    },
    platformGroupField: {
      link: { label: "Link", placeholder: "Enter link" },
      tooltip: { delete: "Delete platform" },
    },
    form: { fieldLabel: { url: "URL" } },
    forms: { validation: { url: { invalid: "URL address is not valid", max: "URL must be less 190 characters" } } },
  },
  pages: {
    create: {
      title: { addPlatform: "Add Platform" },
      buttons: { backToPlatforms: "Back to platforms" },
    },
    list: {
      pageTitle: { platforms: "Platforms" },
      tooltip: {
        candidatesVacancies: "Candidates / Vacancies",
        reloadList: "Reload platforms list",
        addPlatform: "Add platform",
      },
      inputPlaceholder: { search: "Search platforms" },
    },
  },
  module: {
    notification: {
      create: { message: "The platform '{{message}}' is successfully created" },
      update: { message: "The platform '{{message}}' is successfully updated" },
      delete: { message: "The platform '{{message}}' is successfully deleted" },
    },
  },
  navMenu: { platforms: "Platforms" },
  rolesBlock: {
    title: "Platforms",
    primary: { platforms: { module: { read: "Platforms, view", write: "Platforms, create/edit/delete" } } },
    secondary: {
      platforms: {
        module: {
          read: "Access the Platforms page and information about the platforms.",
          write: "Ability to create, edit, delete platforms.",
        },
      },
    },
  },
  helmet: "Platforms",
};
