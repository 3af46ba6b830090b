import { randomUUIDv7 } from "node:crypto";
import type { Id } from "#common/api.ts";
import { eventOf, isEnabled, type NotificationDeclaration } from "#common/notification.ts";
import { notificationSetting } from "#common/records/notification.ts";
import { currentStatuses } from "#common/records/user.ts";
import { contextOf, type Context } from "./context.ts";
import type { Sql } from "./data/database.ts";
import { addJob, type Job } from "./jobs.ts";
import type { Person } from "./person.ts";
import type { Service } from "./service.ts";
import { findPeople } from "./sessions.ts";
import type { Tenant } from "./tenants.ts";

/** Request, or a job without a user. */
type NotificationCause = { service: Service; tenant: Tenant; person?: Person };

export type Notifier<Data extends object> = {
  /** Notifies people who are permitted to know, have the type enabled, and did not cause it. */
  send: (cause: NotificationCause, data: Data, to: readonly Id[]) => void;
  /** Like `send`, for all permitted people. */
  sendToAll: (cause: NotificationCause, data: Data) => void;
  /** Like `send`, with individual data for each person. */
  sendEach: (cause: NotificationCause, dataByUser: ReadonlyMap<Id, Data>) => void;
};

/** Number of people notified at once. Jobs notify the others in steps. */
const batchSize = 50;
const batchJob = "notices.tell";

type NotificationSource = { type: string; causer?: Id };
/** Some people, each with the data of their notification. */
type SomeRecipients = NotificationSource & { told: [id: Id, data: object][] };
/** All permitted people after an id. People are notified in the order of their ids, so `after` is the last one so far; "" at the start. */
type RemainingRecipients = NotificationSource & { data: object; after: Id };
type Batch = SomeRecipients | RemainingRecipients;

type Rule = {
  declaration: NotificationDeclaration;
  isEligible: (data: object, context: Context) => boolean;
  audience: (data: object) => Sql;
};
/** Rules by notification type, because the payload of a job can only contain the type. */
const rules = new Map<string, Rule>();

/** Stores and sends a notification for those people who are permitted to receive it and have it enabled. */
function notifySome({ service, tenant }: NotificationCause, { type, causer, told }: SomeRecipients): void {
  const { store } = tenant;
  const { declaration, isEligible } = rules.get(type)!;
  const dataOf = new Map(told);
  const ids = JSON.stringify([...dataOf.keys()]);
  const settings = store.find(notificationSetting, "type = ? AND userId IN (SELECT value FROM json_each(?))", type, ids);
  const settingsByUser = new Map(settings.map((setting) => [setting.userId, [setting]]));
  const received = new Map<Id, object>();
  // Invited people see their notifications after signing in.
  for (const person of findPeople(store, ids, currentStatuses)) {
    const data = dataOf.get(person.id)!;
    if (person.id !== causer && isEnabled(declaration, settingsByUser.get(person.id)) && isEligible(data, contextOf(store, person)))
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
function notifyNext(cause: NotificationCause, batch: Batch): RemainingRecipients | void {
  if ("told" in batch) return notifySome(cause, batch);
  const { data, after, ...source } = batch;
  const { sql, values } = rules.get(batch.type)!.audience(data);
  const next = `SELECT id FROM (${sql}) WHERE id > ? ORDER BY id LIMIT ?`;
  const people = cause.tenant.store.all<{ id: Id }>(next, ...values, after, batchSize);
  notifySome(cause, { ...source, told: people.map(({ id }) => [id, data]) });
  if (people.length === batchSize) return { ...batch, after: people.at(-1)!.id };
}

const notifyLater = ({ tenant: { store } }: NotificationCause, batch: Batch) => addJob(store, batchJob, store.now(), batch);

export const notificationJobs: Record<string, Job> = {
  [batchJob]: {
    run({ service, tenant, payload }) {
      const remaining = notifyNext({ service, tenant }, payload as Batch);
      if (remaining) notifyLater({ service, tenant }, remaining);
    },
  },
};

/** Notifies the first people immediately, and all others in jobs. */
function startBatches(cause: NotificationCause, [first, ...otherBatches]: Batch[]): void {
  const { service, tenant } = cause;
  tenant.store.transaction(() => {
    const remaining = first && notifyNext(cause, first);
    const laterBatches = [...(remaining ? [remaining] : []), ...otherBatches];
    for (const batch of laterBatches) notifyLater(cause, batch);
    if (laterBatches.length > 0) tenant.store.afterCommit(() => void service.jobs.runDue());
  });
}

const activeUsers: Sql = { sql: "SELECT id FROM user WHERE status = 'active'", values: [] };
/** Returns the query for people who have turned on a type that is off by default. */
const subscribersOf = (type: string): Sql => ({
  sql: "SELECT userId AS id FROM notificationSetting WHERE type = ? AND state",
  values: [type],
});

/**
 * Creates the functions that send a notification. `isEligible` checks who is permitted to receive it, by default everybody in `send`.
 * `audience` selects the ids of possible recipients for `sendToAll`.
 */
export function createNotifier<Data extends object>(
  declaration: NotificationDeclaration<Data>,
  isEligible: (data: Data, context: Context) => boolean = () => true,
  audience: (data: Data) => Sql = () => (declaration.isOffByDefault ? subscribersOf(declaration.type) : activeUsers),
): Notifier<Data> {
  const { type } = declaration;
  rules.set(type, { declaration, isEligible, audience } as Rule);

  function sendEach(cause: NotificationCause, dataByUser: ReadonlyMap<Id, Data>): void {
    const [entries, source] = [[...dataByUser], { type, causer: cause.person?.id }];
    const count = Math.ceil(entries.length / batchSize);
    startBatches(
      cause,
      Array.from({ length: count }, (_, index) => ({ ...source, told: entries.slice(index * batchSize, (index + 1) * batchSize) })),
    );
  }

  return {
    sendEach,
    send: (cause, data, to) => sendEach(cause, new Map(to.map((id) => [id, data]))),
    sendToAll: (cause, data) => startBatches(cause, [{ type, causer: cause.person?.id, data, after: "" }]),
  };
}
