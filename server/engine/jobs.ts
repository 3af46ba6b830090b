import { declareRecord, json, moment, text, type RecordOf } from "#common/record.ts";
import { minute } from "./clock.ts";
import type { Kind } from "./data/kind.ts";
import type { Store } from "./data/store.ts";
import type { Service } from "./service.ts";
import type { Tenant } from "./tenants.ts";

const job = declareRecord("job", {
  name: text({ required: true }),
  dueAt: moment({ required: true }),
  /** Later than due after a failure. */
  runAt: moment({ required: true }),
  payload: json<unknown>(),
});

export const jobKind: Kind = { record: job, indexes: [["runAt"], ["name"]] };

export type Job = {
  /** When the job is due for the first time, for one that comes by itself. */
  first?: (now: Date) => Date;
  /** Tells when it is due again, if at all. What was missed is made up for one due time after the other. */
  run: (work: { service: Service; tenant: Tenant; dueAt: Date; payload: unknown }) => Date | void | Promise<Date | void>;
};

const pause = 10_000;

/** For work on the records of one company that knows of no service. */
export function scheduleIn(store: Store, name: string, dueAt: Date, payload: unknown = null): void {
  store.insert(job, { name, dueAt: dueAt.toISOString(), runAt: dueAt.toISOString(), payload });
}

/** Work that waits for its time, which is stored, so that it outlives a restart. */
export class Jobs {
  readonly #service: Service;
  readonly #jobs: Map<string, Job>;
  readonly #timer = setInterval(() => void this.runDue(), pause).unref();
  #running = Promise.resolve();

  constructor(service: Service) {
    this.#service = service;
    this.#jobs = new Map(service.features.flatMap((feature) => Object.entries(feature.jobs ?? {})));
  }

  schedule(tenant: Tenant, name: string, dueAt: Date, payload: unknown = null): void {
    if (!this.#jobs.has(name)) throw new Error(`No feature brings the job "${name}"`);
    scheduleIn(tenant.store, name, dueAt, payload);
  }

  /** Does everything whose time has come; one after the other, also when called again meanwhile. */
  runDue(): Promise<void> {
    this.#running = this.#running.then(() => this.#runAll()).catch((error: unknown) => this.#service.report(error));
    return this.#running;
  }

  async close(): Promise<void> {
    clearInterval(this.#timer);
    await this.#running;
  }

  async #runAll(): Promise<void> {
    for (const tenant of this.#service.tenants.all()) {
      this.#planAnew(tenant);
      this.#scheduleFirst(tenant);
      for (let next = this.#next(tenant); next; next = this.#next(tenant)) await this.#run(tenant, next);
    }
  }

  #next(tenant: Tenant): RecordOf<typeof job> | undefined {
    return tenant.store.find(job, "runAt <= ? ORDER BY runAt LIMIT 1", this.#service.clock.now().toISOString())[0];
  }

  async #run(tenant: Tenant, { id, name, dueAt, payload }: RecordOf<typeof job>): Promise<void> {
    const { store } = tenant;
    try {
      const known = this.#jobs.get(name);
      if (!known) throw new Error(`No feature brings the job "${name}"`);
      const again = await known.run({ service: this.#service, tenant, dueAt: new Date(dueAt), payload });
      if (again) store.update(job, id, { dueAt: again.toISOString(), runAt: again.toISOString() });
      else store.remove(job, id);
    } catch (error) {
      this.#service.report(error);
      store.update(job, id, { runAt: this.#service.clock.in(10 * minute) });
    }
  }

  /** What was planned while the clock ran ahead would wait until then. */
  #planAnew({ store }: Tenant): void {
    const now = this.#service.clock.now();
    for (const { id, name, dueAt } of store.find(job, "updatedAt > ?", now.toISOString())) {
      const runAt = this.#jobs.get(name)?.first?.(now).toISOString() ?? dueAt;
      store.update(job, id, { dueAt: runAt, runAt });
    }
  }

  #scheduleFirst(tenant: Tenant): void {
    for (const [name, { first }] of this.#jobs)
      if (first && tenant.store.find(job, "name = ?", name).length === 0) this.schedule(tenant, name, first(this.#service.clock.now()));
  }
}
