import { user } from "#common/records/user.ts";
import { dayOf, startOf } from "../../engine/calendar.ts";
import { hour } from "../../engine/clock.ts";
import type { Job } from "../../engine/jobs.ts";
import { worksHere } from "./staff.ts";
import { announceUser } from "./kind.ts";
import { tellOfChange } from "./news.ts";
import { isRoleOf } from "./permissions.ts";

/** Employees become former when the company's day after their last one begins. */
export const dismissal = {
  first: (now) => now,
  run({ service, tenant }) {
    const { store } = tenant;
    const today = dayOf(store, service.clock.now());
    for (const leaving of store.find(user, `dismissalDate < ? AND ${worksHere()}`, today)) {
      const { id, roleId } = leaving;
      if (isRoleOf("owner", store, roleId)) continue;
      store.update(user, id, { status: "archived" });
      service.tell("personLeaves", { service, tenant }, leaving);
      announceUser({ service, tenant }, id);
      tellOfChange({ service, tenant }, id, ["status"]);
      service.endSessions(tenant, id, "account");
    }
    // a date in the past does not wait for the next day
    return new Date([startOf(store, today, 1)!, service.clock.in(hour)].sort()[0]!);
  },
} satisfies Job;
