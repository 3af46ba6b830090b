import { user } from "#common/records/user.ts";
import { dayOf, startOfDay } from "../../engine/calendar.ts";
import { hour } from "../../engine/clock.ts";
import type { Job } from "../../engine/jobs.ts";
import { worksHereSql } from "./staff.ts";
import { broadcastUser } from "./kind.ts";
import { notifyOfChange } from "./notifications.ts";
import { isRoleOf } from "./permissions.ts";

/** Archives employees at midnight after their last day, in the company's time zone. */
export const dismissal = {
  firstDueAt: (now) => now,
  run({ service, tenant }) {
    const { store } = tenant;
    const today = dayOf(store, service.clock.now());
    for (const leaving of store.find(user, `dismissalDate < ? AND ${worksHereSql()}`, today)) {
      const { id, roleId } = leaving;
      if (isRoleOf("owner", store, roleId)) continue;
      store.update(user, id, { status: "archived" });
      service.emit("personLeaves", { service, tenant }, leaving);
      broadcastUser({ service, tenant }, id);
      notifyOfChange({ service, tenant }, id, ["status"]);
      service.endSessions(tenant, id, "account");
    }
    // not only at midnight but every hour, since users can enter a past date at any time
    const [nextMidnight, inAnHour] = [startOfDay(store, today, 1)!, service.clock.in(hour)];
    return new Date(nextMidnight < inAnHour ? nextMidnight : inAnHour);
  },
} satisfies Job;
