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

/** Request, or a job without a user. */
type Cause = { service: Service; tenant: Tenant; person?: Person };

export type Notifier<Data extends object> = {
  /** Notifies people who are permitted to know, have the type enabled, and did not cause it. */
  send: (cause: Cause, data: Data, to: readonly Id[]) => void;
  /** Notifies all permitted people, by the same rules. */
  sendToAll: (cause: Cause, data: Data) => void;
  /** Sends each person an individual notification, by the same rules. */
  sendEach: (cause: Cause, told: ReadonlyMap<Id, Data>) => void;
};

/** Number of people notified at once. Jobs notify the others in steps. */
const atOnce = 50;
const laterJob = "notices.tell";

type About = { type: string; causer?: Id };
/** Recipients with their data. */
type Some = About & { told: [id: Id, data: object][] };
/** All permitted people whose id follows another one. */
type Others = About & { data: object; after: Id };

type Rule = {
  declaration: NotificationDeclaration;
  isEligible: (data: object, context: Context) => boolean;
  audience: (data: object) => Sql;
};
/** By type, because jobs only store that. */
const rules = new Map<string, Rule>();

function tellSome({ service, tenant }: Cause, { type, causer, told }: Some): void {
  const { store } = tenant;
  const { declaration, isEligible } = rules.get(type)!;
  const dataOf = new Map(told);
  const ids = JSON.stringify([...dataOf.keys()]);
  const chosen = store.find(notificationSetting, "type = ? AND userId IN (SELECT value FROM json_each(?))", type, ids);
  const choices = new Map(chosen.map((choice) => [choice.userId, [choice]]));
  const received = new Map<Id, object>();
  // Invited people see their notifications after signing in.
  for (const person of peopleAtWork(store, ids, presentStatuses)) {
    const data = dataOf.get(person.id)!;
    if (person.id !== causer && isWanted(declaration, choices.get(person.id)) && isEligible(data, contextOf(store, person)))
      received.set(person.id, data);
  }
  if (received.size === 0) return;
  const now = store.now().toISOString();
  // One statement with consecutive ids writes few database pages.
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

/** Notifies the next recipients, and returns the remaining ones. */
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
/** Types that are off by default have few recipients. */
const wantingOf = (type: string): Sql => ({ sql: "SELECT userId AS id FROM notificationSetting WHERE type = ? AND state", values: [type] });

/**
 * Creates the functions that send a notification. `isEligible` checks who is permitted to receive it, by default everybody in `send`.
 * `audience` selects the ids of possible recipients for `sendToAll`.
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
