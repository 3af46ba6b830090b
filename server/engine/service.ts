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
  /** Folder of the data; without one everything stays in memory. */
  data?: string | undefined;
  /** Folder of the built client. */
  client: string;
  /** Pages of these origins may use the service, besides its own and the desktop window's. */
  origins: string[];
  /** The company that a page without a company's name belongs to. */
  tenant: string;
  /** The companies' web address with "{tenant}." for the company's label, for links in letters. */
  web: string;
  /** How long an access token counts. */
  accessMinutes: number;
  /** The most bytes that a file may have. */
  largestFile: number;
  /** The most bytes that a company's files may take together. */
  storage: number;
  /** How many CVs are read for a company. */
  cvScans: number;
  /** The address of whoever keeps calendars, mailboxes and video meetings; without one, pages of the service stand in. */
  accounts: string;
  /** Opens what only tests may do, such as moving the clock. */
  test: boolean;
  /** Takes a line for each request. */
  log?: ((line: string) => void) | undefined;
};

/** Everything that outlives a request. */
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
    // tests also run on machines that are busy with others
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

  /** Where people of this company open the client. The address without a name leads for certain only where no other can be meant. */
  webAddress(tenant: Tenant): string {
    const { web } = this.settings;
    const label = sharedLabel(web);
    const isShared = tenant === this.tenants.default && (isNoName(label) || label === tenant.name);
    return web.replace("{tenant}.", isShared ? "" : `${tenant.name}.`);
  }

  /** Signs a user out everywhere, or everywhere else: when the account is blocked, the employee leaves, the password is a new one. */
  endSessions(tenant: Tenant, user: string, ended: Ending, kept?: string): void {
    this.sessions.end(tenant.store, user, ended, kept);
    this.events.end(tenant, user, kept);
  }

  /** Lets all features answer to something that happens in one of them, and gives what they say. */
  tell<Name extends keyof Happenings>(name: Name, ...about: Parameters<Happenings[Name]>): ReturnType<Happenings[Name]>[] {
    const answers = this.features.flatMap(({ on }) => on?.[name] ?? []) as unknown[];
    return (answers as ((...given: typeof about) => ReturnType<Happenings[Name]>)[]).map((answer) => answer(...about));
  }

  /** Faults of the service itself, which nobody but its operator can mend. */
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
