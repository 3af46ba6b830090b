import { calculated, declareRecord, flag, link, moment, text, type RecordOf } from "../record.ts";

/** Something that somebody was told. The type is the name of the event that told it. */
export const notification = declareRecord(
  "notification",
  {
    userId: link("user", { required: true }),
    type: text({ required: true }),
    /** What notices of this type carry, as the text of a JSON object. */
    data: text({ required: true }),
    readAt: moment(),
  },
  {},
  /** Whether the record to which it leads was deleted. */
  calculated<{ isGone?: boolean }>(),
);

/** Whether somebody wants to be told of something. Without an entry they do not. */
export const notificationSetting = declareRecord("notificationSetting", {
  userId: link("user", { required: true }),
  type: text({ required: true }),
  state: flag(),
});

export type Notification = RecordOf<typeof notification>;
export type NotificationSetting = RecordOf<typeof notificationSetting>;
