/**
 * English texts for the settings of the candidates feature: the tab names, the form for Discord
 * notifications, and the dashboard widgets that count candidates. They are plain constants without
 * logic, so code reaches a text only through its key path. Renaming a key therefore breaks a
 * lookup, while rewording a value changes just what the user reads.
 */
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

/**
 * Each chart in title has an entry of the same name in about, with one explanation per time mode.
 * The two period modes differ in whom they count: a candidate created in March who is at a stage
 * in April belongs to period_all_candidates for April, but not to period_new_candidates. For
 * vacancies, the date of being added to the vacancy decides, not the date of creation. Keep these
 * differences when rewording.
 */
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
    about: {
      hiringSteps: {
        current_state: "How many active candidates are currently at each stage of the hiring process",
        all_time: "How many candidates have been at each stage of the hiring process over the entire period",
        period_new_candidates:
          "How many candidates have been at each stage of the hiring process during the selected period, considering only those who were created within the selected period",
        period_all_candidates: "How many candidates have been at each stage of the hiring process during the selected period",
      },
      vacancies: {
        current_state: "How many active candidates are currently in each open vacancy",
        all_time: "How many candidates have been in each vacancy over the entire period",
        period_new_candidates:
          "How many candidates have been in each vacancy during the selected period, considering only those who were added to vacancies within the selected period",
        period_all_candidates: "How many candidates have been in each vacancy during the selected period",
      },
      recruiters: {
        current_state: "How many active candidates are currently in the hiring process for each recruiter",
        all_time: "How many candidates have been in the hiring process for each recruiter",
        period_new_candidates:
          "How many candidates have been in the hiring process for each recruiter during the selected period, considering only those who were created within the selected period",
        period_all_candidates: "How many candidates have been in the hiring process for each recruiter during the selected period",
      },
      platforms: {
        current_state: "How many active candidates currently in the hiring process have come from each platform",
        all_time: "How many candidates have come from each platform over the entire period",
        period_new_candidates: "How many candidates have come from each platform during the selected period",
        period_all_candidates: "How many candidates in the hiring process during the specified period have come from each platform",
      },
    },
    filters: { candidatesStatus: "Candidate status", vacanciesStatus: "Vacancy status", recruitersStatus: "Recruiter status" },
  },
  count: { name: "Candidates: number", about: "By default, displays the number of candidates with the status Active" },
};
