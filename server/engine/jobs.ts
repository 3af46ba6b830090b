import { setTimeout as rest } from "node:timers/promises";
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
type Planned = Stored<typeof job>;

export const jobKind: Kind = { record: job, indexes: [["runAt"], ["name"]] };

export type Work = { service: Service; tenant: Tenant; dueAt: Date; payload: unknown };

export type Job = {
  /** Returns the first due time of a recurring job. */
  first?: (now: Date) => Date;
  /** Interval of a recurring job in milliseconds. Several missed runs are replaced by one. */
  every?: number;
} & (
  | {
      /**
       * Synchronous work on the company's records. Returns the next due time, if any, and runs for each missed time. The work and the next
       * time are stored in one transaction, so that nothing is lost or repeated.
       */
      run: (work: Work) => Date | void;
    }
  | {
      /** Asynchronous work. Interrupted by a shutdown, and started again afterwards. */
      runOutside: (work: Work & { signal: AbortSignal }) => Promise<Date | void>;
    }
);

const pause = 10_000;
/** Milliseconds of jobs after which other requests run for the same time. */
const turn = 10;

/** Schedules a job without access to the service. */
export function scheduleIn(store: Store, name: string, dueAt: Date, payload: unknown = null): void {
  store.insert(job, { name, dueAt: dueAt.toISOString(), runAt: dueAt.toISOString(), payload });
}

type Plan = { dueAt: Date; payload: unknown };

/** Reschedules a job. Each payload has one schedule. */
export function rescheduleIn(store: Store, name: string, plans: Plan[]): void {
  if (plans.length === 0) return;
  const known = new Map(store.find(job, "name = ?", name).map(({ id, payload }) => [JSON.stringify(payload), id]));
  for (const { dueAt, payload } of plans) {
    const id = known.get(JSON.stringify(payload));
    if (id) store.update(job, id, { dueAt: dueAt.toISOString(), runAt: dueAt.toISOString() });
    else scheduleIn(store, name, dueAt, payload);
  }
}

/** Scheduler of persistent jobs, which survive restarts. */
export class Jobs {
  readonly #service: Service;
  readonly #jobs: Map<string, Job>;
  readonly #timer = setInterval(() => void this.runDue(), pause).unref();
  readonly #end = new AbortController();
  readonly #running = new Map<Tenant, Promise<void>>();
  /** All companies share the time for jobs, so that others are not affected by their number. */
  #turn: Promise<unknown> = Promise.resolve();

  constructor(service: Service) {
    this.#service = service;
    this.#jobs = new Map(service.features.flatMap((feature) => Object.entries(feature.jobs ?? {})));
  }

  schedule(tenant: Tenant, name: string, dueAt: Date, payload: unknown = null): void {
    if (!this.#jobs.has(name)) throw new Error(`No feature brings the job "${name}"`);
    scheduleIn(tenant.store, name, dueAt, payload);
  }

  /** Runs all due jobs, one after the other per company, also when called repeatedly. Companies do not wait for each other. */
  async runDue(): Promise<void> {
    const all = this.#service.tenants.all().map((tenant) => {
      const before = this.#running.get(tenant) ?? Promise.resolve();
      const running = before.then(() => this.#runAll(tenant)).catch((error: unknown) => this.#service.report(error));
      this.#running.set(tenant, running);
      return running;
    });
    await Promise.all(all);
  }

  /** Waits for the current step. */
  async close(): Promise<void> {
    clearInterval(this.#timer);
    this.#end.abort();
    await Promise.all(this.#running.values());
  }

  async #runAll(tenant: Tenant): Promise<void> {
    if (this.#end.signal.aborted) return;
    tenant.store.transaction(() => {
      this.#planAnew(tenant);
      this.#scheduleFirst(tenant);
    });
    while (!this.#end.signal.aborted) {
      const next = await this.#takeTurn(tenant);
      if (!next) break;
      if (next !== "more" && !this.#end.signal.aborted) await this.#runOutside(tenant, next);
    }
  }

  #takeTurn(tenant: Tenant): Promise<Planned | "more" | undefined> {
    const taken = this.#turn.then(async () => {
      if (this.#end.signal.aborted) return undefined;
      const begun = performance.now();
      const next = this.#runTurn(tenant);
      // Also before asynchronous work, whose start takes time.
      if (next) await rest(performance.now() - begun);
      return next;
    });
    this.#turn = taken.catch(() => undefined);
    return taken;
  }

  /** Runs jobs for one step and commits them. Returns a job that requires asynchronous work. */
  #runTurn(tenant: Tenant): Planned | "more" | undefined {
    const end = performance.now() + turn;
    return tenant.store.transaction(() => {
      while (performance.now() < end) {
        const [next] = tenant.store.find(job, "runAt <= ? ORDER BY runAt, _row LIMIT 1", this.#service.clock.now().toISOString());
        if (!next || "runOutside" in (this.#jobs.get(next.name) ?? {})) return next;
        this.#run(tenant, next);
      }
      return "more";
    });
  }

  #run(tenant: Tenant, planned: Planned): void {
    try {
      tenant.store.transaction(() => {
        const known = this.#jobs.get(planned.name);
        if (!known || !("run" in known)) throw new Error(`No feature brings the job "${planned.name}"`);
        this.#plan(tenant, planned, known.run(this.#workOf(tenant, planned)));
      });
    } catch (error) {
      this.#postpone(tenant, planned, error);
    }
  }

  async #runOutside(tenant: Tenant, planned: Planned): Promise<void> {
    const { signal } = this.#end;
    try {
      const known = this.#jobs.get(planned.name) as Extract<Job, { runOutside: unknown }>;
      const again = await known.runOutside({ ...this.#workOf(tenant, planned), signal });
      this.#plan(tenant, planned, again);
    } catch (error) {
      if (!signal.aborted) this.#postpone(tenant, planned, error);
    }
  }

  #workOf = (tenant: Tenant, { dueAt, payload }: Planned): Work => ({ service: this.#service, tenant, dueAt: new Date(dueAt), payload });

  #plan({ store }: Tenant, { id, name, dueAt }: Planned, again: Date | void): void {
    const { every } = this.#jobs.get(name)!;
    const next = again ?? (every ? this.#nextStep(new Date(dueAt), every) : undefined);
    if (next) store.update(job, id, { dueAt: next.toISOString(), runAt: next.toISOString() });
    else store.remove(job, id);
  }

  #nextStep(dueAt: Date, every: number): Date {
    const late = this.#service.clock.now().getTime() - dueAt.getTime();
    return new Date(dueAt.getTime() + (Math.floor(Math.max(late, 0) / every) + 1) * every);
  }

  #postpone({ store }: Tenant, { id }: Planned, error: unknown): void {
    this.#service.report(error);
    store.update(job, id, { runAt: this.#service.clock.in(10 * minute) });
  }

  /** Reschedules jobs that were planned while the clock was ahead. */
  #planAnew({ store }: Tenant): void {
    const now = this.#service.clock.now();
    for (const { id, name, dueAt, updatedAt } of store.find(job, "updatedAt > ?", now.toISOString())) {
      // Jobs without a delay are due at once.
      const planned = dueAt <= updatedAt ? now.toISOString() : dueAt;
      const runAt = this.#firstOf(name, now)?.toISOString() ?? planned;
      store.update(job, id, { dueAt: runAt, runAt });
    }
  }

  #scheduleFirst({ store }: Tenant): void {
    for (const name of this.#jobs.keys()) {
      const first = this.#firstOf(name, this.#service.clock.now());
      if (first && store.find(job, "name = ?", name).length === 0) scheduleIn(store, name, first);
    }
  }

  #firstOf(name: string, now: Date): Date | undefined {
    const { first, every } = this.#jobs.get(name) ?? {};
    return first?.(now) ?? (every ? now : undefined);
  }
}
