import { randomUUID } from "node:crypto";
import type { Id } from "#common/api.ts";
import { eventOf, isWanted, type NoticeDeclaration } from "#common/notice.ts";
import { notificationSetting } from "#common/records/notification.ts";
import { contextOf, type Context } from "./context.ts";
import { scheduleIn, type Job } from "./jobs.ts";
import type { Person } from "./person.ts";
import type { Service } from "./service.ts";
import { peopleAtWork } from "./sessions.ts";
import type { Tenant } from "./tenants.ts";

/** A request, or the work of a job, which nobody causes. */
type Cause = { service: Service; tenant: Tenant; person?: Person };

export type Notice<Data extends object> = {
  /** Tells those who want to know, may know and did not cause it; of several people only these, where they are named. */
  send: (cause: Cause, data: Data, to?: readonly Id[]) => void;
  /** Tells each of many people something of their own, by the same rules. */
  sendEach: (cause: Cause, told: ReadonlyMap<Id, Data>) => void;
};

/** To tell more people is the work of jobs, which leave others time for their requests in between: so many milliseconds. */
const atOnce = 500;
const pause = 50;
const laterJob = "notices.tell";

type Told = { type: string; event: string; told: [id: Id, data: object][] };

function deliver({ service, tenant }: Cause, { type, event, told }: Told): void {
  if (told.length === 0) return;
  const { store } = tenant;
  const now = store.now().toISOString();
  // one statement for all of them
  store.run(
    `INSERT INTO notification (id, userId, type, data, createdAt, updatedAt)
     SELECT value ->> 0, value ->> 1, ?, value ->> 2, ?, ? FROM json_each(?)`,
    type,
    now,
    now,
    JSON.stringify(told.map(([id, data]) => [randomUUID(), id, JSON.stringify(data)])),
  );
  const received = new Map(told);
  service.events.sendEach(tenant, event, (id) => (received.has(id) ? { data: received.get(id) } : undefined));
}

export const noticeJobs: Record<string, Job> = {
  [laterJob]: { run: ({ service, tenant, payload }) => deliver({ service, tenant }, payload as Told) },
};

/** How a notice reaches people, and who may get it. Without a rule it is for those whom the work that sends it names. */
export function noticeOf<Data extends object>(
  { type, isOff, event }: NoticeDeclaration<Data>,
  mayGet: (data: Data, context: Context) => boolean = () => true,
): Notice<Data> {
  function tell({ service, tenant, person: causer }: Cause, dataFor: (id: Id) => Data, named?: Iterable<Id>) {
    const { store } = tenant;
    const choices = new Map(store.find(notificationSetting, "type = ?", type).map((choice) => [choice.userId, choice]));
    const received = new Map<Id, Data>();
    for (const person of peopleAtWork(store, named)) {
      if (person.id === causer?.id) continue;
      const data = dataFor(person.id);
      const choice = choices.get(person.id);
      if (isWanted({ type, isOff }, choice && [choice]) && mayGet(data, contextOf(store, person))) received.set(person.id, data);
    }
    const all = [...received];
    const part = (from: number): Told => ({ type, event: eventOf({ type, event }), told: all.slice(from, from + atOnce) });
    if (all.length <= atOnce) return deliver({ service, tenant }, part(0));
    // stored together, since each by itself would wait for the disk
    store.transaction(() => {
      for (let place = 0; place * atOnce < all.length; place += 1) {
        const wait = place * pause;
        scheduleIn(store, laterJob, new Date(store.now().getTime() + wait), part(place * atOnce));
        store.whenStored(() => void setTimeout(() => void service.jobs.runDue(), wait).unref());
      }
    });
  }
  return {
    send: (cause, data, to) => tell(cause, () => data, to),
    sendEach: (cause, told) => tell(cause, (id) => told.get(id)!, told.keys()),
  };
}
