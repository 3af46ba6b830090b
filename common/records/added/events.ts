import { extend, many } from "../../record.ts";
import { candidate } from "../candidate.ts";
import { user } from "../user.ts";

/** What is planned with an employee and with a candidate; changed occurrences of a series, which stand there too, name it. */
export const userEvents = extend(user, { linkedEvents: many("usersEvent", "userId") }, ["linkedEvents.event.type"]);
export const candidateEvents = extend(candidate, { events: many("event", "candidateId", "-start") }, ["events.type"]);

declare module "../../record.ts" {
  interface Extensions {
    userEvents: typeof userEvents;
    candidateEvents: typeof candidateEvents;
  }
}
