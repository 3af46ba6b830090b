import { calculated, declareRecord, flag, link, moment, text, type RecordOf } from "../record.ts";

/** Notification of a user. `type` is the name of its event. */
export const notification = declareRecord(
  "notification",
  {
    userId: link("user", { required: true }),
    type: text({ required: true }),
    /** Notification data as JSON. */
    data: text({ required: true }),
    readAt: moment(),
  },
  {},
  calculated<{
    /** Whether the page that the notification links to was deleted. */
    isGone?: boolean;
  }>(),
);

/** Whether a user receives notifications of a type. Without a row, the default applies. */
export const notificationSetting = declareRecord("notificationSetting", {
  userId: link("user", { required: true }),
  type: text({ required: true }),
  state: flag(),
});

export type Notification = RecordOf<typeof notification>;
export type NotificationSetting = RecordOf<typeof notificationSetting>;
