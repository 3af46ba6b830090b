import type { Id } from "../api.ts";
import { declareNotice } from "../notice.ts";

/** Somebody's record was changed. */
export const personChanged = declareNotice<{ changed_user_id: Id; name: string }>("users:common.notification.personData", {
  icon: "person",
  words: "users:notices.personChanged",
  leadsTo: (data) => `/users/${data.changed_user_id}`,
  tells: ({ name }) => [name],
  isOff: true,
});
