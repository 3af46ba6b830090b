import { setTimeout as wait } from "node:timers/promises";
import { declareRecord, json, moment, text } from "#common/record.ts";
import { minute } from "./clock.ts";
import type { Kind } from "./data/kind.ts";
import type { Store } from "./data/store.ts";
import type { Stored } from "./data/table.ts";
import type { Service } from "./service.ts";
import type { Tenant } from "./tenants.ts";

const job = declareRecord("job", {
  name: text({ required: true }),
  dueAt: moment({ required: true }),
  /** Later than `dueAt` after a failure. */
  runAt: moment({ required: true }),
  payload: json<unknown>(),
});
type StoredJob = Stored<typeof job>;

export const jobKind: Kind = { record: job, indexes: [["runAt"], ["name"]] };

export type JobContext = { service: Service; tenant: Tenant; dueAt: Date; payload: unknown };

export type Job = {
  /** Returns the first due time of a recurring job. */
  firstDueAt?: (now: Date) => Date;
  /** Interval of a recurring job in milliseconds. Several missed runs are replaced by one. */
  every?: number;
} & (
  | {
      /**
       * Synchronous work on the company's records. Returns the next due time, if any, and runs for each missed time. The work and the next
       * time are stored in one transaction, so that nothing is lost or repeated.
       */
      run: (context: JobContext) => Date | void;
    }
  | {
      /** Asynchronous work. Interrupted by a shutdown, and started again afterwards. */
      runOutside: (context: JobContext & { signal: AbortSignal }) => Promise<Date | void>;
    }
);

const checkInterval = 10_000;
/** Duration of a step in milliseconds. Requests have the same time before the next step. */
const stepTime = 10;

/** Schedules a job without access to the service. */
export function addJob(store: Store, name: string, dueAt: Date, payload: unknown = null): void {
  store.insert(job, { name, dueAt: dueAt.toISOString(), runAt: dueAt.toISOString(), payload });
}

/** Removes the jobs with certain payloads. */
export function cancelJobs(store: Store, name: string, isCancelled: (payload: unknown) => boolean): void {
  for (const { id, payload } of store.find(job, "name = ?", name)) if (isCancelled(payload)) store.remove(job, id);
}

/** Result of running jobs for one step. `outside` is a due job with asynchronous work, which the step left out. */
type StepResult = { hasMore: boolean; outside?: StoredJob };

type JobSchedule = { dueAt: Date; payload: unknown };

/** Sets the due time of a job for each payload. An earlier one for the same payload is replaced. */
export function rescheduleJobs(store: Store, name: string, schedules: JobSchedule[]): void {
  if (schedules.length === 0) return;
  const existingIds = new Map(store.find(job, "name = ?", name).map(({ id, payload }) => [JSON.stringify(payload), id]));
  for (const { dueAt, payload } of schedules) {
    const id = existingIds.get(JSON.stringify(payload));
    if (id) store.update(job, id, { dueAt: dueAt.toISOString(), runAt: dueAt.toISOString() });
    else addJob(store, name, dueAt, payload);
  }
}

/** Scheduler of persistent jobs, which survive restarts. */
export class Jobs {
  readonly #service: Service;
  readonly #jobs: Map<string, Job>;
  readonly #timer = setInterval(() => void this.runDue(), checkInterval).unref();
  readonly #shutdown = new AbortController();
  readonly #running = new Map<Tenant, Promise<void>>();
  /** Steps of all companies run one after the other, so that jobs take no more time with many companies. */
  #queue: Promise<unknown> = Promise.resolve();

  constructor(service: Service) {
    this.#service = service;
    this.#jobs = new Map(service.features.flatMap((feature) => Object.entries(feature.jobs ?? {})));
  }

  schedule(tenant: Tenant, name: string, dueAt: Date, payload: unknown = null): void {
    if (!this.#jobs.has(name)) throw new Error(`No feature declares the job "${name}"`);
    addJob(tenant.store, name, dueAt, payload);
  }

  /** Runs all due jobs, one after the other per company, also when called repeatedly. Companies do not wait for each other. */
  async runDue(): Promise<void> {
    const all = this.#service.tenants.all().map((tenant) => {
      const previous = this.#running.get(tenant) ?? Promise.resolve();
      const running = previous.then(() => this.#runAll(tenant)).catch((error: unknown) => this.#service.report(error));
      this.#running.set(tenant, running);
      return running;
    });
    await Promise.all(all);
  }

  /** Waits for the current step. */
  async close(): Promise<void> {
    clearInterval(this.#timer);
    this.#shutdown.abort();
    await Promise.all(this.#running.values());
  }

  async #runAll(tenant: Tenant): Promise<void> {
    if (this.#shutdown.signal.aborted) return;
    await this.#finishDeletions(tenant);
    tenant.store.transaction(() => {
      this.#rescheduleAhead(tenant);
      this.#scheduleFirst(tenant);
    });
    let hasMore = true;
    while (hasMore && !this.#shutdown.signal.aborted) {
      const step = await this.#runInQueue(() => this.#runStep(tenant));
      if (step.outside && !this.#shutdown.signal.aborted) await this.#runOutside(tenant, step.outside);
      hasMore = step.hasMore;
    }
  }

  /** Finishes deletions that were too large for one transaction. */
  async #finishDeletions({ store }: Tenant): Promise<void> {
    try {
      while (store.hasUnfinishedDeletions && !this.#shutdown.signal.aborted)
        await this.#runInQueue(() => {
          store.continueDeletion();
          return { hasMore: store.hasUnfinishedDeletions };
        });
    } catch (error) {
      this.#service.report(error);
    }
  }

  /** Runs a step after the steps of other companies that are waiting already. */
  #runInQueue(run: () => StepResult): Promise<StepResult> {
    const step = this.#queue.then(async () => {
      if (this.#shutdown.signal.aborted) return { hasMore: false };
      const startedAt = performance.now();
      const result = run();
      // Leaves requests as much time as the step took.
      if (result.hasMore) await wait(performance.now() - startedAt);
      return result;
    });
    this.#queue = step.catch(() => undefined);
    return step;
  }

  /** Runs due jobs until the time of a step is over or a job with asynchronous work follows, and commits them. */
  #runStep(tenant: Tenant): StepResult {
    const end = performance.now() + stepTime;
    return tenant.store.transaction(() => {
      while (performance.now() < end) {
        const [next] = tenant.store.find(job, "runAt <= ? ORDER BY runAt, _row LIMIT 1", this.#service.clock.now().toISOString());
        if (!next) return { hasMore: false };
        if ("runOutside" in (this.#jobs.get(next.name) ?? {})) return { hasMore: true, outside: next };
        this.#run(tenant, next);
      }
      return { hasMore: true };
    });
  }

  #run(tenant: Tenant, planned: StoredJob): void {
    try {
      tenant.store.transaction(() => {
        const declared = this.#jobs.get(planned.name);
        if (!declared || !("run" in declared)) throw new Error(`No feature declares the job "${planned.name}"`);
        this.#scheduleNext(tenant, planned, declared.run(this.#contextOf(tenant, planned)));
      });
    } catch (error) {
      this.#postpone(tenant, planned, error);
    }
  }

  async #runOutside(tenant: Tenant, planned: StoredJob): Promise<void> {
    const { signal } = this.#shutdown;
    try {
      const declared = this.#jobs.get(planned.name) as Extract<Job, { runOutside: unknown }>;
      const nextDueAt = await declared.runOutside({ ...this.#contextOf(tenant, planned), signal });
      this.#scheduleNext(tenant, planned, nextDueAt);
    } catch (error) {
      if (!signal.aborted) this.#postpone(tenant, planned, error);
    }
  }

  #contextOf = (tenant: Tenant, { dueAt, payload }: StoredJob): JobContext => ({
    service: this.#service,
    tenant,
    dueAt: new Date(dueAt),
    payload,
  });

  #scheduleNext({ store }: Tenant, { id, name, dueAt }: StoredJob, nextDueAt: Date | void): void {
    const { every } = this.#jobs.get(name)!;
    const next = nextDueAt ?? (every ? this.#nextInterval(new Date(dueAt), every) : undefined);
    if (next) store.update(job, id, { dueAt: next.toISOString(), runAt: next.toISOString() });
    else store.remove(job, id);
  }

  #nextInterval(dueAt: Date, every: number): Date {
    const delay = this.#service.clock.now().getTime() - dueAt.getTime();
    return new Date(dueAt.getTime() + (Math.floor(Math.max(delay, 0) / every) + 1) * every);
  }

  #postpone({ store }: Tenant, { id }: StoredJob, error: unknown): void {
    this.#service.report(error);
    store.update(job, id, { runAt: this.#service.clock.in(10 * minute) });
  }

  /** Reschedules jobs that were planned while the clock was ahead. */
  #rescheduleAhead({ store }: Tenant): void {
    const now = this.#service.clock.now();
    for (const { id, name, dueAt, updatedAt } of store.find(job, "updatedAt > ?", now.toISOString())) {
      // Jobs without a delay are due at once.
      const due = dueAt <= updatedAt ? now.toISOString() : dueAt;
      const runAt = this.#firstDueAt(name, now)?.toISOString() ?? due;
      store.update(job, id, { dueAt: runAt, runAt });
    }
  }

  #scheduleFirst({ store }: Tenant): void {
    for (const name of this.#jobs.keys()) {
      const first = this.#firstDueAt(name, this.#service.clock.now());
      if (first && store.find(job, "name = ?", name).length === 0) addJob(store, name, first);
    }
  }

  #firstDueAt(name: string, now: Date): Date | undefined {
    const { firstDueAt, every } = this.#jobs.get(name) ?? {};
    return firstDueAt?.(now) ?? (every ? now : undefined);
  }
}
