import { randomUUIDv7 } from "node:crypto";
import type { Id } from "#common/api.ts";
import { eventOf, isWanted, type NotificationDeclaration } from "#common/notification.ts";
import { notificationSetting } from "#common/records/notification.ts";
import { presentStatuses } from "#common/records/user.ts";
import { contextOf, type Context } from "./context.ts";
import type { Sql } from "./data/database.ts";
import { scheduleIn, type Job } from "./jobs.ts";
import type { Person } from "./person.ts";
import type { Service } from "./service.ts";
import { peopleAtWork } from "./sessions.ts";
import type { Tenant } from "./tenants.ts";

/** A request, or the work of a job, which nobody causes. */
type Cause = { service: Service; tenant: Tenant; person?: Person };

export type Notifier<Data extends object> = {
  /** Tells these people, as far as they want to know, may know and did not cause it. */
  send: (cause: Cause, data: Data, to: readonly Id[]) => void;
  /** Tells everybody whom the notice is for, by the same rules. */
  sendToAll: (cause: Cause, data: Data) => void;
  /** Tells each of many people something of their own, by the same rules. */
  sendEach: (cause: Cause, told: ReadonlyMap<Id, Data>) => void;
};

/** So many people are told at once. The others are the work of jobs, between which everybody else has their turn. */
const atOnce = 50;
const laterJob = "notices.tell";

type About = { type: string; causer?: Id };
/** Some people, with what each is told. */
type Some = About & { told: [id: Id, data: object][] };
/** Everybody whom it is for and whose id comes after another. */
type Others = About & { data: object; after: Id };

type Rule = {
  declaration: NotificationDeclaration;
  isEligible: (data: object, context: Context) => boolean;
  audience: (data: object) => Sql;
};
/** By the types of notices, since jobs know of nothing else. */
const rules = new Map<string, Rule>();

function tellSome({ service, tenant }: Cause, { type, causer, told }: Some): void {
  const { store } = tenant;
  const { declaration, isEligible } = rules.get(type)!;
  const dataOf = new Map(told);
  const ids = JSON.stringify([...dataOf.keys()]);
  const chosen = store.find(notificationSetting, "type = ? AND userId IN (SELECT value FROM json_each(?))", type, ids);
  const choices = new Map(chosen.map((choice) => [choice.userId, [choice]]));
  const received = new Map<Id, object>();
  // what those are told who have not signed in yet waits for them
  for (const person of peopleAtWork(store, ids, presentStatuses)) {
    const data = dataOf.get(person.id)!;
    if (person.id !== causer && isWanted(declaration, choices.get(person.id)) && isEligible(data, contextOf(store, person)))
      received.set(person.id, data);
  }
  if (received.size === 0) return;
  const now = store.now().toISOString();
  // one statement for all of them; with ids that follow each other few pages are written
  store.run(
    `INSERT INTO notification (id, userId, type, data, createdAt, updatedAt)
     SELECT value ->> 0, value ->> 1, ?, value ->> 2, ?, ? FROM json_each(?)`,
    type,
    now,
    now,
    JSON.stringify([...received].map(([id, data]) => [randomUUIDv7(), id, JSON.stringify(data)])),
  );
  service.events.sendEach(tenant, eventOf(declaration), (id) => (received.has(id) ? { data: received.get(id) } : undefined));
}

/** Tells the next ones of a round, and gives what is left of it. */
function tell(cause: Cause, round: Some | Others): Others | void {
  if ("told" in round) return tellSome(cause, round);
  const { data, after, ...about } = round;
  const { sql, values } = rules.get(round.type)!.audience(data);
  const next = `SELECT id FROM (${sql}) WHERE id > ? ORDER BY id LIMIT ?`;
  const people = cause.tenant.store.all<{ id: Id }>(next, ...values, after, atOnce);
  tellSome(cause, { ...about, told: people.map(({ id }) => [id, data]) });
  if (people.length === atOnce) return { ...round, after: people.at(-1)!.id };
}

const tellLater = ({ tenant: { store } }: Cause, round: Some | Others) => scheduleIn(store, laterJob, store.now(), round);

export const notificationJobs: Record<string, Job> = {
  [laterJob]: {
    run({ service, tenant, payload }) {
      const left = tell({ service, tenant }, payload as Some | Others);
      if (left) tellLater({ service, tenant }, left);
    },
  },
};

function begin(cause: Cause, [first, ...others]: (Some | Others)[]): void {
  const { service, tenant } = cause;
  tenant.store.transaction(() => {
    const left = first && tell(cause, first);
    const later = left ? [left] : others;
    for (const round of later) tellLater(cause, round);
    if (later.length > 0) tenant.store.whenStored(() => void service.jobs.runDue());
  });
}

const atWork: Sql = { sql: "SELECT id FROM user WHERE status = 'active'", values: [] };
/** What nobody hears of unasked is for a few. */
const wantingOf = (type: string): Sql => ({ sql: "SELECT userId AS id FROM notificationSetting WHERE type = ? AND state", values: [type] });

/**
 * How a notice reaches people, and who may get it. Without a rule it is for those whom the work that sends it names.
 * `audience` selects the ids of those whom it can concern at all, where that is not everybody.
 */
export function createNotifier<Data extends object>(
  declaration: NotificationDeclaration<Data>,
  isEligible: (data: Data, context: Context) => boolean = () => true,
  audience: (data: Data) => Sql = () => (declaration.isOff ? wantingOf(declaration.type) : atWork),
): Notifier<Data> {
  const { type } = declaration;
  rules.set(type, { declaration, isEligible, audience } as Rule);

  function sendEach(cause: Cause, each: ReadonlyMap<Id, Data>): void {
    const [all, about] = [[...each], { type, causer: cause.person?.id }];
    const count = Math.ceil(all.length / atOnce);
    begin(
      cause,
      Array.from({ length: count }, (_, place) => ({ ...about, told: all.slice(place * atOnce, (place + 1) * atOnce) })),
    );
  }

  return {
    sendEach,
    send: (cause, data, to) => sendEach(cause, new Map(to.map((id) => [id, data]))),
    sendToAll: (cause, data) => begin(cause, [{ type, causer: cause.person?.id, data, after: "" }]),
  };
}
