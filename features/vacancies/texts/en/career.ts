/** Texts of the public career site. */
export const publicSite = {
  list: { title: "Current vacancies", empty: "There are no open vacancies at the moment" },
  info: { goBackButtonTitle: "Back to all vacancies" },
  gone: {
    title: "This vacancy is no longer open",
    text: "Maybe we have found somebody already, or the link is not complete.",
    others: "See the open vacancies",
  },
};

/**
 * The single outer key `careerSettings` is needed because this object is spread into `components`.
 * In `iconTooltip`, `active` and `notActive` describe the saved state, while `activate` and
 * `deactivate` name what the switch offers. The settings pane picks among these four inside a
 * template string, so a search for the full key does not find their use.
 */
export const career = {
  careerSettings: {
    validation: { discordWebhookUrl: "Enter a full web address that begins with https://" },
    fieldLabel: {
      careerDescription: "Description",
      discordNotificationsAssigned: "Discord notification about career page changes",
      discordWebhookUrl: "Discord webhook url",
    },
    iconTooltip: {
      active: "Career page activated",
      notActive: "Career page deactivated",
      activate: "Activate",
      deactivate: "Deactivate",
      publicUrl: "Go to",
      copyPublicUrl: "Copy",
    },
  },
};

/**
 * Both publication messages take `{{name}}`, unlike the create, update and delete messages of the
 * module, which take `{{message}}`.
 */
export const notices = {
  title: "Vacancies",
  publication: {
    title: "Vacancy",
    wish: "Publication status change",
    about: "Receive notifications on vacancy publication and deactivation",
    published: { title: "Published", message: "The vacancy {{name}} is successfully published" },
    unpublished: { title: "Unpublished", message: "The vacancy {{name}} is successfully unpublished" },
  },
  careerPage: {
    title: "Career page",
    wish: "Career update",
    about: "Receive notifications on vacancy career setting change",
    activated: "Activated",
    deactivated: "Deactivated",
    descriptionChanged: "Description changed",
  },
};
