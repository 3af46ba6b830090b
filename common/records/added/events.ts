import { extend, many } from "../../record.ts";
import { candidate } from "../candidate.ts";
import { user } from "../user.ts";

/** Events with an employee or a candidate, including changed occurrences of series. */
export const userEvents = extend(user, { linkedEvents: many("usersEvent", "userId") }, ["linkedEvents.event.type"]);
export const candidateEvents = extend(candidate, { events: many("event", "candidateId", "-start") }, ["events.type"]);

declare module "../../record.ts" {
  interface Extensions {
    userEvents: typeof userEvents;
    candidateEvents: typeof candidateEvents;
  }
}
