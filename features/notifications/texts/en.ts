/**
 * English texts of the notifications feature, looked up by paths such as
 * "notifications:tray.toolItem.notifications.unread". Keys must stay in step with those lookups,
 * and the name in {{unread}} with the value that callers pass.
 */
export default {
  tray: { toolItem: { notifications: { tooltip: "Notifications", unread: "Unread: {{unread}}" } } },
  components: {
    toolItemList: {
      title: "Last notifications",
      noNotifications: "You dont have any notification",
      buttons: { close: "Close" },
    },
    toolItemReadAll: { buttons: { markAllAsRead: "Mark all as read" } },
    tooltipItem: { gone: "Deleted since", type: { unknown: "Unknown notification type" }, tooltip: { markAsRead: "Mark as read" } },
  },
  module: {
    notification: {
      error: { title: "Error" },
      validation: { title: "Validation" },
      offline: { title: "Offline", message: "You lost the internet connection" },
      online: { title: "Online", message: "Your internet connection restored" },
    },
  },
};
