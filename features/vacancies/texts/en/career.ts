/** What strangers read. */
export const publicSite = {
  list: { title: "Current vacancies", empty: "There are no open vacancies at the moment" },
  info: { goBackButtonTitle: "Back to all vacancies" },
};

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
  notification: {
    title: { isPublished: "Vacancy", updateCareer: "Career page" },
    type: {
      published: "Published",
      unpublished: "Unpublished",
      activated: "Activated",
      deactivated: "Deactivated",
      descriptionChanged: "Description changed",
    },
  },
  notificationsSettings: {
    title: "Vacancies",
    primary: {
      vacancies: { common: { notification: { isPublished: "Publication status change", updateCareer: "Career update" } } },
    },
    secondary: {
      vacancies: {
        common: {
          notification: {
            isPublished: "Receive notifications on vacancy publication and deactivation",
            updateCareer: "Receive notifications on vacancy career setting change",
          },
        },
      },
    },
  },
};
