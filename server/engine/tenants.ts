import { mkdirSync } from "node:fs";
import { join } from "node:path";
import { tenantModules, type TenantModule } from "#common/api.ts";
import { declareRecord, flag, json, text, type RecordOf } from "#common/record.ts";
import type { Clock } from "./clock.ts";
import type { Kinds } from "./data/kind.ts";
import { Store } from "./data/store.ts";

const tenant = declareRecord("tenant", {
  name: text({ required: true }),
  modules: json<TenantModule[]>({ required: true, default: tenantModules }),
  demoOnboardingCompleted: flag(),
  demoMode: flag(),
  demoLoading: flag(),
});

/** A company that works here, with its own records. */
export type Tenant = RecordOf<typeof tenant> & { store: Store };

/** The register of companies. A database file is opened only for a name that stands in it. */
export class Tenants {
  readonly #register: Store;
  readonly #open = new Map<string, Tenant>();
  readonly #folder: string | undefined;
  readonly #kinds: Kinds;
  readonly #clock: Clock;
  readonly #defaultName: string;

  constructor(folder: string | undefined, kinds: Kinds, clock: Clock, defaultName: string) {
    if (folder) mkdirSync(join(folder, "tenants"), { recursive: true, mode: 0o700 });
    this.#register = new Store(folder ? join(folder, "register.db") : ":memory:", new Map([["tenant", { record: tenant }]]), clock);
    this.#folder = folder;
    this.#kinds = kinds;
    this.#clock = clock;
    this.#defaultName = defaultName;
    for (const known of this.#register.find(tenant, "true")) this.#add(known);
  }

  /** By the name that a page gives: no name, one with a port or one of digits alone mean the default company. */
  named(name: string | undefined): Tenant | undefined {
    const label = name?.toLowerCase() ?? "";
    return this.#open.get(isNoName(label) ? this.#defaultName : label);
  }

  all(): Tenant[] {
    return [...this.#open.values()];
  }

  get default(): Tenant | undefined {
    return this.#open.get(this.#defaultName);
  }

  create(name: string): Tenant {
    if (isNoName(name) || !/^[a-z0-9-]+$/.test(name) || this.#open.has(name)) throw new Error(`No company can be named "${name}"`);
    return this.#add(this.#register.get(tenant, this.#register.insert(tenant, { name }))!);
  }

  update(changed: Tenant, values: Partial<Omit<RecordOf<typeof tenant>, "id" | "name">>): void {
    this.#register.update(tenant, changed.id, values);
    Object.assign(changed, values);
  }

  close(): void {
    for (const { store } of this.all()) store.close();
    this.#register.close();
  }

  #add(known: RecordOf<typeof tenant>): Tenant {
    const file = this.#folder ? join(this.#folder, "tenants", `${known.id}.db`) : ":memory:";
    const opened = Object.assign(known, { store: new Store(file, this.#kinds, this.#clock) });
    this.#open.set(known.name, opened);
    return opened;
  }
}

const isNoName = (name: string) => name === "" || name.includes(":") || /^\d+$/.test(name);
