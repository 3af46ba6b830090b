import { existsSync, mkdirSync, readdirSync } from "node:fs";
import { join } from "node:path";
import { DatabaseSync } from "node:sqlite";
import { tenantModules, type TenantModule } from "#common/api.ts";
import { companyNamePattern, isReservedLabel } from "#common/companyName.ts";
import { declareRecord, flag, json, number, text, type RecordOf } from "#common/record.ts";
import type { Clock } from "./clock.ts";
import { Kinds } from "./data/kinds.ts";
import { Store } from "./data/store.ts";
import { StartError } from "./startError.ts";

const tenant = declareRecord("tenant", {
  name: text({ required: true }),
  /** Original name before the first change. */
  firstName: text(),
  modules: json<TenantModule[]>({ required: true, default: tenantModules }),
  /** The owner has answered the offer to add demo data. */
  demoOnboardingCompleted: flag(),
  /** The company contains demo data, which the owner can delete. */
  demoMode: flag(),
  /** The company's data is being replaced. */
  demoLoading: flag(),
  /** Number of parsed CVs. */
  scansTaken: number({ integer: true, default: 0 }),
  /** The database was created, so a missing file is an error. */
  hasDatabase: flag({ default: true }),
});

/** Company with its database. */
export type Tenant = RecordOf<typeof tenant> & { store: Store };

/** Registry of companies. Only registered names can open a database file. */
export class Tenants {
  readonly #register: Store;
  readonly #tenants = new Map<string, Tenant>();
  readonly #folder: string | undefined;
  readonly #kinds: Kinds;
  readonly #clock: Clock;
  readonly #defaultName: string;
  /** First label of the shared URL, such as "firm" in "firm.test". */
  readonly #sharedLabel: string;
  /** Names of companies whose data is unreadable. They stay reserved. */
  readonly #unreadableNames = new Set<string>();

  constructor(
    folder: string | undefined,
    kinds: Kinds,
    clock: Clock,
    { tenant: defaultName, web }: { tenant: string; web: string },
    report: (error: unknown) => void,
  ) {
    const register = folder ? join(folder, "register.db") : ":memory:";
    if (folder && !hasTables(register) && ["tenants", "files"].some((subfolder) => hasFiles(join(folder, subfolder))))
      throw new StartError(`"${folder}" contains companies' data, but not their register (register.db). ${recoveryHint}`);
    if (folder) mkdirSync(join(folder, "tenants"), { recursive: true, mode: 0o700 });
    this.#register = new Store(register, new Kinds([{ record: tenant }]), clock);
    this.#folder = folder;
    this.#kinds = kinds;
    this.#clock = clock;
    this.#defaultName = defaultName;
    this.#sharedLabel = sharedLabel(web);
    for (const registered of this.#register.find(tenant, "true")) {
      try {
        this.#add(registered);
      } catch (error) {
        report(new Error(`The data of "${registered.name}" (tenants/${registered.id}.db) cannot be read`, { cause: error }));
        this.#unreadableNames.add(registered.name).add(registered.firstName ?? registered.name);
      }
    }
    if (this.#tenants.size === 0 && this.#unreadableNames.size > 0) {
      this.close();
      throw new StartError(`None of the companies in "${folder}" can be opened. ${recoveryHint}`);
    }
  }

  /**
   * Returns a company by the name in a URL. URLs without a company's name, such as "localhost" or the shared one, refer to the default
   * company. A renamed company is also found by its original name, so that open pages learn why their session has ended. Other companies
   * can take over that name, except for the default company's.
   */
  findByName(name: string | undefined): Tenant | undefined {
    const label = name?.toLowerCase() ?? "";
    if (isReservedLabel(label)) return this.default;
    const isDefault = label === this.#sharedLabel || label === this.#defaultName;
    return this.#tenants.get(label) ?? (isDefault ? this.default : undefined) ?? this.all().find(({ firstName }) => firstName === label);
  }

  all(): Tenant[] {
    return [...this.#tenants.values()];
  }

  /** Returns the default company, which keeps this role after a change of its name. */
  get default(): Tenant | undefined {
    return this.#tenants.get(this.#defaultName) ?? this.all().find((company) => company.firstName === this.#defaultName);
  }

  /** Checks whether a company can use a name. */
  isNameFree(name: string, company?: Tenant): boolean {
    const current = name === this.#defaultName ? this.default : this.#tenants.get(name);
    if (current) return current === company;
    return !this.#unreadableNames.has(name);
  }

  rename(renamed: Tenant, name: string): void {
    if (!this.isNameFree(name, renamed)) throw new Error(`Another company is called "${name}"`);
    const values = { name, firstName: renamed.firstName ?? renamed.name };
    this.#register.update(tenant, renamed.id, values);
    this.#tenants.delete(renamed.name);
    this.#tenants.set(name, Object.assign(renamed, values));
  }

  create(name: string): Tenant {
    if (isReservedLabel(name) || !companyNamePattern.test(name) || !this.isNameFree(name))
      throw new Error(`No company can be named "${name}"`);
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

  #add(registered: RecordOf<typeof tenant>): Tenant {
    const file = this.#folder ? join(this.#folder, "tenants", `${registered.id}.db`) : ":memory:";
    if (this.#folder && registered.hasDatabase && !hasTables(file)) throw new Error("The file is missing or empty");
    const opened = Object.assign(registered, { store: new Store(file, this.#kinds, this.#clock) });
    this.#tenants.set(registered.name, opened);
    if (!registered.hasDatabase) this.#register.update(tenant, registered.id, { hasDatabase: true });
    return opened;
  }
}

/** Returns the first label of the companies' URL without a name. */
export const sharedLabel = (web: string) => URL.parse(web.replace("{tenant}.", ""))?.host.split(".")[0] ?? "";

const recoveryHint = "Restore the missing files from a backup, or start with an empty folder";

/** Checks whether a database exists and has tables, without creating a missing file. */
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
