/**
 * Holds the English wording for linked calendar accounts, event settings, notifications and the
 * widget for today.
 */
export const accounts = {
  status: { title: "Status:", authorized: "Authorized" },
  empty: "No accounts added",
  button: { add: "Add Google Account", delete: "Delete Google Account" },
  confirm: {
    title: "Confirm delete",
    message: "Are you sure you want to remove the account from the list of linked accounts?",
  },
};

/** Settings for events. */
export const eventsSettings = {
  form: {
    fieldLabel: {
      discordWebhookUrl: "Discord webhook URL",
      discordNotificationsNewEvent: "Discord notifications for new events",
    },
    validation: { discordWebhookUrl: "Enter a full web address that begins with https://" },
  },
};

/**
 * Under new, title, wish and on.title share the wording but are separate keys, so a change to one
 * leaves the others as they are.
 */
export const notices = {
  title: "Events",
  new: {
    title: "New event",
    wish: "New event",
    about: "Notify about new events",
    on: { title: "New event", message: "You are invited to the event" },
  },
};

/**
 * mock.title needs a value called number: 3 gives "Event 3".
 */
export const widgets = {
  today: {
    name: "Events: for today",
    title: "Events",
    empty: "There are no scheduled events today",
    mock: { title: "Event {{number}}" },
  },
};
