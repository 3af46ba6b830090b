import { isNoName } from "#common/clientName.ts";
import { answersKind } from "./answers.ts";
import { Clock, minute } from "./clock.ts";
import { defaultRecordsKind } from "./data/firsts.ts";
import { Kinds } from "./data/kinds.ts";
import { Events } from "./events.ts";
import type { Feature, Happenings } from "./feature.ts";
import { Guesses } from "./guesses.ts";
import { Heavy } from "./heavy.ts";
import { jobKind, Jobs } from "./jobs.ts";
import { lockFolder } from "./lock.ts";
import { passwordKind } from "./passwords.ts";
import { Outbox } from "./outbox.ts";
import { Patience } from "./patience.ts";
import { Reserve } from "./reserve.ts";
import { Sessions, sessionKinds, type Ending } from "./sessions.ts";
import { settingKind } from "./settings.ts";
import { sharedLabel, Tenants, type Tenant } from "./tenants.ts";
import { Contents } from "./uploads.ts";

export type Settings = {
  /** Data folder; in memory without one. */
  data?: string | undefined;
  /** Folder of the built client. */
  client: string;
  /** Allowed origins besides the service's own and the desktop window's. */
  origins: string[];
  /** Company of URLs without a company's name. */
  tenant: string;
  /** URL pattern of companies with "{tenant}.", for links in emails. */
  web: string;
  /** Lifetime of access tokens in minutes. */
  accessMinutes: number;
  /** Maximum file size in bytes. */
  largestFile: number;
  /** Maximum total file size of a company in bytes. */
  storage: number;
  /** Number of CVs that a company can have parsed. */
  cvScans: number;
  /** URL of the provider for calendars, mailboxes and video meetings. Simulated without one. */
  accounts: string;
  /** Enables functions for tests, such as changing the clock. */
  test: boolean;
  /** Receives a line per request. */
  log?: ((line: string) => void) | undefined;
};

/** State of the service between requests. */
export class Service {
  readonly settings: Settings;
  readonly features: Feature[];
  readonly clock = new Clock();
  readonly events = new Events();
  readonly patience = new Patience();
  readonly heavy: Heavy;
  readonly guesses = new Guesses();
  readonly tenants: Tenants;
  readonly sessions: Sessions;
  readonly outbox: Outbox;
  readonly contents: Contents;
  readonly reserve: Reserve;
  readonly jobs: Jobs;
  readonly #unlock: (() => void) | undefined;
  readonly #ends: ReturnType<NonNullable<Feature["begins"]>>[];

  constructor(settings: Settings, features: Feature[]) {
    this.settings = settings;
    this.features = features;
    // Generous, because tests also run on busy machines.
    this.heavy = new Heavy(settings.test ? { patience: 120_000 } : {});
    const kinds = new Kinds(
      [
        ...sessionKinds,
        passwordKind,
        jobKind,
        answersKind,
        defaultRecordsKind,
        settingKind(features),
        ...features.flatMap((feature) => feature.kinds ?? []),
      ],
      features.flatMap((feature) => feature.extensions ?? []),
    );
    this.#unlock = settings.data === undefined ? undefined : lockFolder(settings.data);
    this.reserve = new Reserve(settings.data);
    try {
      this.tenants = new Tenants(settings.data, kinds, this.clock, settings, this.report);
    } catch (error) {
      this.#unlock?.();
      throw error;
    }
    this.sessions = new Sessions(this.clock, settings.accessMinutes * minute);
    this.outbox = new Outbox(settings.data, this.clock);
    this.contents = new Contents(settings.data);
    this.reserve.fill();
    this.jobs = new Jobs(this);
    this.#ends = features.flatMap(({ begins }) => (begins ? [begins(this)] : []));
  }

  /** Returns the URL of a company's client. The URL without a name is only used if it is unambiguous. */
  webAddress(tenant: Tenant): string {
    const { web } = this.settings;
    const label = sharedLabel(web);
    const isShared = tenant === this.tenants.default && (isNoName(label) || label === tenant.name);
    return web.replace("{tenant}.", isShared ? "" : `${tenant.name}.`);
  }

  /** Ends all sessions of a user, except for one, after blocking, dismissal or a new password. */
  endSessions(tenant: Tenant, user: string, ended: Ending, kept?: string): void {
    this.sessions.end(tenant.store, user, ended, kept);
    this.events.end(tenant, user, kept);
  }

  /** Lets all features answer to something that happens in one of them, and gives what they say. */
  tell<Name extends keyof Happenings>(name: Name, ...about: Parameters<Happenings[Name]>): ReturnType<Happenings[Name]>[] {
    const answers = this.features.flatMap(({ on }) => on?.[name] ?? []) as unknown[];
    return (answers as ((...given: typeof about) => ReturnType<Happenings[Name]>)[]).map((answer) => answer(...about));
  }

  /** Logs internal errors. */
  report(error: unknown): void {
    console.error(error);
  }

  async close(): Promise<void> {
    this.events.close();
    this.heavy.close();
    await this.jobs.close();
    for (const end of this.#ends) await end();
    this.tenants.close();
    this.contents.close();
    this.#unlock?.();
  }
}
