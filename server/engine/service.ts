import { Clock, minute } from "./clock.ts";
import type { Kinds } from "./data/kind.ts";
import { Events } from "./events.ts";
import type { Feature } from "./feature.ts";
import { Sessions, sessionKinds } from "./sessions.ts";
import { Tenants, type Tenant } from "./tenants.ts";

export type Settings = {
  /** Folder of the data; without one everything stays in memory. */
  data?: string | undefined;
  /** Folder of the built client. */
  client: string;
  /** Pages of these origins may use the service, besides its own and the desktop window's. */
  origins: string[];
  /** The company that a page without a company's name belongs to. */
  tenant: string;
  /** The companies' web address with "{tenant}" for the company's label, for links in letters. */
  web?: string | undefined;
  /** How long an access token counts, in minutes. */
  accessMinutes: number;
  /** Opens what only tests may do, such as moving the clock. */
  test: boolean;
};

/** Everything that outlives a request. */
export class Service {
  readonly settings: Settings;
  readonly features: Feature[];
  readonly clock = new Clock();
  readonly events = new Events();
  readonly sessions: Sessions;
  readonly tenants: Tenants;

  constructor(settings: Settings, features: Feature[]) {
    this.settings = settings;
    this.features = features;
    this.sessions = new Sessions(this.clock, settings.accessMinutes * minute);
    const kinds: Kinds = new Map([...sessionKinds, ...features.flatMap((feature) => feature.kinds ?? [])].map((kind) => [kind.record.kind, kind]));
    this.tenants = new Tenants(settings.data, kinds, this.clock, settings.tenant);
  }

  /** Where people of this company open the client, without a "/" at the end. */
  webAddress(tenant: Tenant): string {
    const address = this.settings.web ?? "http://{tenant}.localhost:3000";
    return tenant === this.tenants.default ? address.replace("{tenant}.", "") : address.replace("{tenant}", tenant.name);
  }

  /** Faults of the service itself, which nobody but its operator can mend. */
  report(error: unknown): void {
    console.error(error);
  }

  close(): void {
    this.events.close();
    this.tenants.close();
  }
}
