import { isReservedLabel } from "#common/companyName.ts";
import { responsesKind } from "./storedResponses.ts";
import { Clock, minute } from "./clock.ts";
import { defaultRecordsKind } from "./data/defaultRecords.ts";
import { Kinds } from "./data/kinds.ts";
import { Events } from "./events.ts";
import type { Feature, FeatureEvents } from "./feature.ts";
import { PasswordLimiter } from "./passwordLimiter.ts";
import { ProcessPool } from "./processPool.ts";
import { jobKind, Jobs } from "./jobs.ts";
import { lockFolder } from "./lock.ts";
import { passwordKind } from "./passwords.ts";
import { Outbox } from "./outbox.ts";
import { RateLimiter } from "./rateLimiter.ts";
import { Reserve } from "./reserve.ts";
import { Sessions, sessionKinds, type EndReason } from "./sessions.ts";
import { settingKind } from "./settings.ts";
import { sharedLabel, Tenants, type Tenant } from "./tenants.ts";
import { FileStorage } from "./fileStorage.ts";

export type Settings = {
  /** Data folder; in memory without one. */
  data?: string | undefined;
  /** Folder of the built client. */
  client: string;
  /** Allowed origins, in addition to the service's own and that of the desktop window. */
  origins: string[];
  /** Company of URLs without a company's name. */
  tenant: string;
  /** URL pattern of companies with "{tenant}.", for links in emails. */
  web: string;
  /** Lifetime of access tokens in minutes. */
  accessMinutes: number;
  /** Maximum file size in bytes. */
  maxFileSize: number;
  /** Maximum total file size of a company in bytes. */
  maxStorage: number;
  /** Number of CVs that a company can have parsed. */
  maxCvScans: number;
  /** URL of the provider for calendars, mailboxes and video meetings. Simulated without one. */
  accountProvider: string;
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
  readonly rateLimiter = new RateLimiter();
  readonly processPool: ProcessPool;
  readonly passwordLimiter = new PasswordLimiter();
  readonly tenants: Tenants;
  readonly sessions: Sessions;
  readonly outbox: Outbox;
  readonly fileStorage: FileStorage;
  readonly reserve: Reserve;
  readonly jobs: Jobs;
  readonly #unlock: (() => void) | undefined;
  readonly #stopFunctions: ReturnType<NonNullable<Feature["start"]>>[];

  constructor(settings: Settings, features: Feature[]) {
    this.settings = settings;
    this.features = features;
    // Generous, because tests also run on busy machines.
    this.processPool = new ProcessPool(settings.test ? { timeout: 120_000 } : {});
    const kinds = new Kinds(
      [
        ...sessionKinds,
        passwordKind,
        jobKind,
        responsesKind,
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
    this.fileStorage = new FileStorage(settings.data);
    this.reserve.fill();
    this.jobs = new Jobs(this);
    this.#stopFunctions = features.flatMap(({ start }) => (start ? [start(this)] : []));
  }

  /** Returns the URL of a company's client. The default company's URL has no name in it if no other company could get the same URL. */
  webUrl(tenant: Tenant): string {
    const { web } = this.settings;
    const label = sharedLabel(web);
    const usesSharedUrl = tenant === this.tenants.default && (isReservedLabel(label) || label === tenant.name);
    return web.replace("{tenant}.", usesSharedUrl ? "" : `${tenant.name}.`);
  }

  /** Ends all sessions of a user, except for one, after blocking, dismissal or a new password. */
  endSessions(tenant: Tenant, user: string, reason: EndReason, exceptSession?: string): void {
    this.sessions.end(tenant.store, user, reason, exceptSession);
    this.events.closeStreams(tenant, user, exceptSession);
  }

  /** Calls the handlers of all features for an event, and returns their results. */
  emit<Name extends keyof FeatureEvents>(name: Name, ...args: Parameters<FeatureEvents[Name]>): ReturnType<FeatureEvents[Name]>[] {
    const handlers = this.features.flatMap(({ on }) => on?.[name] ?? []) as unknown[];
    return (handlers as ((...values: typeof args) => ReturnType<FeatureEvents[Name]>)[]).map((handler) => handler(...args));
  }

  /** Logs internal errors. */
  report(error: unknown): void {
    console.error(error);
  }

  async close(): Promise<void> {
    this.events.close();
    this.processPool.close();
    await this.jobs.close();
    for (const stop of this.#stopFunctions) await stop();
    this.tenants.close();
    this.fileStorage.close();
    this.#unlock?.();
  }
}
