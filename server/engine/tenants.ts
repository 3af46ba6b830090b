import { existsSync, mkdirSync, readdirSync } from "node:fs";
import { join } from "node:path";
import { DatabaseSync } from "node:sqlite";
import { tenantModules, type TenantModule } from "#common/api.ts";
import { clientNamePattern, isNoName } from "#common/clientName.ts";
import { declareRecord, flag, json, number, text, type RecordOf } from "#common/record.ts";
import type { Clock } from "./clock.ts";
import { Kinds } from "./data/kinds.ts";
import { Store } from "./data/store.ts";
import { StartError } from "./startFault.ts";

const tenant = declareRecord("tenant", {
  name: text({ required: true }),
  /** What it was called before it was first renamed. */
  firstName: text(),
  modules: json<TenantModule[]>({ required: true, default: tenantModules }),
  demoOnboardingCompleted: flag(),
  demoMode: flag(),
  demoLoading: flag(),
  /** How many CVs have been read for it. */
  scansTaken: number({ integer: true, default: 0 }),
  /** Its database was made once, so a missing one is lost and not still to come. */
  hasDatabase: flag({ default: true }),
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
  /** "firm", where "firm.test" is the address above all companies. */
  readonly #sharedLabel: string;
  /** The names of companies whose data cannot be read. Nobody else may take them. */
  readonly #lost = new Set<string>();

  constructor(
    folder: string | undefined,
    kinds: Kinds,
    clock: Clock,
    { tenant: defaultName, web }: { tenant: string; web: string },
    report: (error: unknown) => void,
  ) {
    const register = folder ? join(folder, "register.db") : ":memory:";
    if (folder && !hasTables(register) && ["tenants", "files"].some((name) => hasFiles(join(folder, name))))
      throw new StartError(`"${folder}" holds companies' data, but not their register (register.db). ${wayOut}`);
    if (folder) mkdirSync(join(folder, "tenants"), { recursive: true, mode: 0o700 });
    this.#register = new Store(register, new Kinds([{ record: tenant }]), clock);
    this.#folder = folder;
    this.#kinds = kinds;
    this.#clock = clock;
    this.#defaultName = defaultName;
    this.#sharedLabel = sharedLabel(web);
    for (const known of this.#register.find(tenant, "true")) {
      try {
        this.#add(known);
      } catch (error) {
        report(new Error(`The data of "${known.name}" (tenants/${known.id}.db) cannot be read`, { cause: error }));
        this.#lost.add(known.name).add(known.firstName ?? known.name);
      }
    }
    if (this.#lost.size === 0 || this.#open.size > 0) return;
    this.close();
    throw new StartError(`None of the companies in "${folder}" can be opened. ${wayOut}`);
  }

  /**
   * By the name that a page gives. What stands in no company's address, or in that of all of them, means the default one. So does its first
   * name, which nobody else gets: where the service has a single address, such as "hr.firm.test", that stays when the company is renamed.
   * The first name of any other company leads to it until somebody else takes it, so that open pages hear why their session has ended.
   */
  named(name: string | undefined): Tenant | undefined {
    const label = name?.toLowerCase() ?? "";
    if (isNoName(label)) return this.default;
    const known = this.#open.get(label) ?? ([this.#sharedLabel, this.#defaultName].includes(label) ? this.default : undefined);
    return known ?? this.all().find(({ firstName }) => firstName === label);
  }

  all(): Tenant[] {
    return [...this.#open.values()];
  }

  /** It keeps its place when it is renamed: the service's settings go on calling it by its first name. */
  get default(): Tenant | undefined {
    return this.#open.get(this.#defaultName) ?? this.all().find((known) => known.firstName === this.#defaultName);
  }

  /** Whether a company may be called so: no other one is, nor is the name kept for the default one. */
  isFree(name: string, asking?: Tenant): boolean {
    const holder = name === this.#defaultName ? this.default : this.#open.get(name);
    return holder === undefined ? !this.#lost.has(name) : holder === asking;
  }

  rename(renamed: Tenant, name: string): void {
    if (!this.isFree(name, renamed)) throw new Error(`Another company is called "${name}"`);
    const values = { name, firstName: renamed.firstName ?? renamed.name };
    this.#register.update(tenant, renamed.id, values);
    this.#open.delete(renamed.name);
    this.#open.set(name, Object.assign(renamed, values));
  }

  create(name: string): Tenant {
    if (isNoName(name) || !clientNamePattern.test(name) || !this.isFree(name)) throw new Error(`No company can be named "${name}"`);
    return this.#add(this.#register.get(tenant, this.#register.insert(tenant, { name, hasDatabase: false }))!);
  }

  update(changed: Tenant, values: Partial<Omit<RecordOf<typeof tenant>, "id" | "name" | "firstName">>): void {
    this.#register.update(tenant, changed.id, values);
    Object.assign(changed, values);
  }

  close(): void {
    for (const { store } of this.all()) store.close();
    this.#register.close();
  }

  #add(known: RecordOf<typeof tenant>): Tenant {
    const file = this.#folder ? join(this.#folder, "tenants", `${known.id}.db`) : ":memory:";
    if (this.#folder && known.hasDatabase && !hasTables(file)) throw new Error("The file is missing or empty");
    const opened = Object.assign(known, { store: new Store(file, this.#kinds, this.#clock) });
    this.#open.set(known.name, opened);
    if (!known.hasDatabase) this.#register.update(tenant, known.id, { hasDatabase: true });
    return opened;
  }
}

/** What stands first in the companies' address without the name of any. */
export const sharedLabel = (web: string) => URL.parse(web.replace("{tenant}.", ""))?.host.split(".")[0] ?? "";

const wayOut = "Put back what is missing from a backup, or begin anew with an empty folder";

/** Opening a database would make a missing one, and spoil what was restored of it so far. */
function hasTables(file: string): boolean {
  if (!existsSync(file)) return false;
  const database = new DatabaseSync(file, { readOnly: true });
  try {
    return database.prepare("SELECT 1 FROM sqlite_schema").get() !== undefined;
  } finally {
    database.close();
  }
}

const hasFiles = (folder: string) =>
  existsSync(folder) && readdirSync(folder, { recursive: true, withFileTypes: true }).some((entry) => entry.isFile());
