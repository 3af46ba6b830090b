import { user } from "#common/records/user.ts";
import { dayIn, zoneOf } from "../../engine/calendar.ts";
import type { Context } from "../../engine/context.ts";

/** The user's time zone, or the company's if they have not chosen one. */
export const ownZone = ({ store, person }: Pick<Context, "store" | "person">): string =>
  store.get(user, person.id)?.timezone || zoneOf(store);

/** Returns today's date for the user. */
export const ownDay = (context: Context): string => dayIn(ownZone(context), context.now);
