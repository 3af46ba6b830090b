/**
 * Supplies the English wording of three request events, approval, rejection and assignment to a
 * responsible person, and of the settings for leave requests. Each event pairs a description of
 * the subscription (about) with the notification itself. The message in on needs the values
 * leaveType and days: "Vacation" and "5 days" give 'The time off request "Vacation, 5 days" is
 * successfully approved'. The brief variant has no placeholders, so it can be used where those
 * values are not at hand.
 */
export const notices = {
  title: "Time off",
  approve: {
    title: "Request approval",
    wish: "Request approval",
    about: "Receive notifications when a time off request is approved",
    on: { title: "Request approval", message: 'The time off request "{{leaveType}}, {{days}}" is successfully approved' },
    brief: { title: "Request approval", message: "The time off request is successfully approved" },
  },
  reject: {
    title: "Request rejection",
    wish: "Request rejection",
    about: "Receive notifications when a time off request is rejected",
    on: { title: "Request rejection", message: 'The time off request "{{leaveType}}, {{days}}" is rejected' },
    brief: { title: "Request rejection", message: "The time off request is rejected" },
  },
  responsible: {
    title: "Request responsible",
    wish: "Request responsible",
    about: "Receive notifications when a time off request is assigned to you",
    on: { title: "Request responsible", message: 'The time off request "{{leaveType}}, {{days}}" is assigned to you' },
    brief: { title: "Request responsible", message: "A time off request is assigned to you" },
  },
};

/** Settings for leave requests. */
export const leaveSettings = {
  form: {
    fieldLabel: {
      discordWebhookUrl: "Discord webhook URL",
      discordNotificationsLeaveRequest: "Discord notifications time off request",
    },
    validation: { discordWebhookUrl: "Enter a full web address that begins with https://" },
  },
};
