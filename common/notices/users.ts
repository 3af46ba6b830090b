/*
 * Declares the notice about a changed record, whose link depends on who reads it.
 */
import type { Id } from "../api.ts";
import { declareNotice } from "../notice.ts";

/** Somebody's record was changed. */
export const personChanged = declareNotice<{ changed_user_id: Id; name: string }>("users:common.notification.personData", {
  icon: "person",
  words: "users:notices.personChanged",
  leadsTo({ changed_user_id: id }, may, reader) {
    if (id === reader) return "/profile";
    // Both permissions are needed; with only one of them the notice has no link.
    return may("users.module.read") && may("users.information.general.other.read") ? `/users/${id}` : undefined;
  },
  tells: ({ name }) => [name],
  isOff: true,
});
