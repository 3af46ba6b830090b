import { user } from "#common/records/user.ts";
import { dayIn, zoneOf } from "../../engine/calendar.ts";
import type { Context } from "../../engine/context.ts";

/** Where somebody's days begin and end; without a choice of their own, where the company is. */
export const ownZone = ({ store, person }: Pick<Context, "store" | "person">): string =>
  store.get(user, person.id)?.timezone || zoneOf(store);

/** The calendar day that it is for whoever asks. */
export const ownDay = (context: Context): string => dayIn(ownZone(context), context.now);
