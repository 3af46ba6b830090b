export const settings = { tab: { candidates: "Candidates", common: "Common", notifications: "Notifications" } };

export const candidatesSettings = {
  form: {
    fieldLabel: {
      discordNotificationsClosingStep: "Discord notifications for closing step",
      discordWebhookUrl: "Discord webhook URL",
    },
    validation: { discordWebhookUrl: "Enter a full web address that begins with https://" },
  },
};

export const widgets = {
  analytics: {
    name: "Candidates",
    title: {
      hiringSteps: "Hiring steps",
      vacancies: "Candidates: Vacancies",
      recruiters: "Candidates: Recruiters",
      platforms: "Platforms",
    },
    subtitle: { current_state: "Current state", all_time: "All time" },
  },
  count: { name: "Candidates: number", about: "By default, displays the number of candidates with the status Active" },
};
