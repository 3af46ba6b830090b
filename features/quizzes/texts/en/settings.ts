/**
 * Supplies English wording for the quiz settings tab, the Discord fields and the notices, in three
 * separate exports that share no values.
 */
export const settings = { tab: { quizzes: "Tests", notifications: "Notifications" } };

export const components = {
  quizzesSettings: {
    form: {
      fieldLabel: {
        discordNotificationsFinishedQuiz: "Discord notifications for completed tests",
        discordWebhookUrl: "Discord webhook URL",
      },
      validation: { discordWebhookUrl: "Enter a full web address that begins with https://" },
    },
  },
};

/**
 * Each event pairs its subscription wording with the delivered notice under on. The complete
 * message needs entityFullName and quizName, the assigned one only quizName.
 */
export const notices = {
  title: "Tests",
  complete: {
    title: "Test completed",
    wish: "Completing test",
    about: "Receive notifications when a test is completed",
    on: { title: "Test completed", message: '{{entityFullName}} finished the test"{{quizName}}"' },
  },
  assigned: {
    title: "Test assigned",
    wish: "Assignment of test",
    about: "Receive notifications when a test is assigned",
    on: { title: "Test assigned", message: 'You have been assigned a test "{{quizName}}"' },
  },
};
