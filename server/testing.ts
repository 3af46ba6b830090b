// Test service with one company in memory, and clients that use it over HTTP.
import type { ErrorBody } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import { role } from "#common/records/role.ts";
import { user, type User } from "#common/records/user.ts";
import { durability } from "./engine/data/database.ts";
import type { Store } from "./engine/data/store.ts";
import type { Feature } from "./engine/feature.ts";
import { cost } from "./engine/passwords.ts";
import type { Service, Settings } from "./engine/service.ts";
import type { Tenant } from "./engine/tenants.ts";
import { startServer } from "./start.ts";

/** Casts a test's own permission. */
export const key = (name: string) => name as Permission;

// oxlint-disable-next-line typescript/no-explicit-any -- tests read arbitrary response properties
export type ApiResponse = { status: number; headers: Headers; body: any };
type RequestHeaders = Record<string, string>;

// Makes tests faster: passwords are hashed at a low cost, and the database does not wait for the disk.
cost.N = 2;
durability.synchronous = "OFF";

// Numbers of equal length sort in order of creation.
let personCount = 1000;

export async function startTesting(settings: Partial<Settings> = {}, extraFeatures: Feature[] = []) {
  const { url, service, close } = await startServer({ test: true, ...settings }, extraFeatures);
  const tenant = service.tenants.default ?? service.tenants.create(service.settings.tenant);
  return {
    url,
    service,
    tenant,
    store: tenant.store,
    close,
    /** Client without a session. */
    visitor: new Client(url, service, tenant),
    /** Signed-in client with these permissions. */
    person(permissions: string[] = [], values: Partial<User> = {}, company: Tenant = tenant): SignedIn {
      return new SignedIn(url, service, company, insertPerson(company.store, permissions, values));
    },
    moveClock: (milliseconds: number) => service.clock.moveTo(new Date(service.clock.now().getTime() + milliseconds)),
  };
}

export type Testing = Awaited<ReturnType<typeof startTesting>>;

function insertPerson(store: Store, permissions: string[], values: Partial<User>): string {
  personCount += 1;
  const roleId = store.insert(role, { name: `Role ${personCount}`, permissions });
  return store.insert(user, {
    firstName: "Olha",
    lastName: `Koval ${personCount}`,
    email: `person${personCount}@vorkan.test`,
    roleId,
    ...values,
  });
}

export class Client {
  readonly headers: RequestHeaders;
  readonly #url: string;
  protected readonly service: Service;
  protected readonly tenant: Tenant;

  constructor(url: string, service: Service, tenant: Tenant, headers: RequestHeaders = {}) {
    this.#url = url;
    this.service = service;
    this.tenant = tenant;
    this.headers = { "x-client": tenant.name, ...headers };
  }

  get = (path: string, headers?: RequestHeaders) => this.send("GET", path, undefined, headers);
  post = (path: string, body: unknown = {}, headers?: RequestHeaders) => this.send("POST", path, body, headers);
  put = (path: string, body: unknown = {}, headers?: RequestHeaders) => this.send("PUT", path, body, headers);
  patch = (path: string, body: unknown = {}, headers?: RequestHeaders) => this.send("PATCH", path, body, headers);
  delete = (path: string, headers?: RequestHeaders) => this.send("DELETE", path, undefined, headers);

  async send(method: string, path: string, body?: unknown, headers: RequestHeaders = {}): Promise<ApiResponse> {
    const sent = body === undefined ? {} : { body: typeof body === "string" ? body : JSON.stringify(body) };
    const response = await fetch(`${this.#url}/api${path}`, { method, headers: { ...this.headers, ...headers }, ...sent });
    const text = await response.text();
    return { status: response.status, headers: response.headers, body: text && JSON.parse(text) };
  }

  /** Opens the event stream of a page. */
  async page(id: string): Promise<Page> {
    const response = await fetch(`${this.#url}/api/sse`, { headers: { ...this.headers, "x-sse-id": id } });
    if (!response.ok) throw new Error(`The stream was refused with ${response.status}`);
    return new Page(response, this.service, this.tenant);
  }
}

export class SignedIn extends Client {
  readonly id: string;

  constructor(url: string, service: Service, tenant: Tenant, id: string) {
    const remember = true;
    super(url, service, tenant, { Authorization: `Bearer ${service.sessions.start(tenant.store, id, remember).token}` });
    this.id = id;
  }
}

type PageEvent = { name: string; payload: { data?: { id?: string }; isReplaced?: boolean } };

/** Open page. Reads events up to a final one sent to everybody, so that tests do not have to wait. */
export class Page {
  readonly #reader: ReadableStreamDefaultReader<string>;
  readonly #service: Service;
  readonly #tenant: Tenant;
  #text = "";

  constructor(response: Response, service: Service, tenant: Tenant) {
    this.#reader = response.body!.pipeThrough(new TextDecoderStream()).getReader();
    this.#service = service;
    this.#tenant = tenant;
  }

  async received(): Promise<PageEvent[]> {
    const finalEvent = `last:${Math.random()}`;
    this.#service.events.sendToAll(this.#tenant, finalEvent);
    let isOpen = true;
    while (isOpen && !this.#text.includes(`${finalEvent}","payload":{}}}\n\n`)) isOpen = await this.#read();
    const events = this.#text.split("\n\n").filter((part) => part.startsWith("data: "));
    this.#text = "";
    return events.map((part) => JSON.parse(part.slice(6)).data).filter((event: PageEvent) => !event.name.startsWith("last:"));
  }

  /** Resolves when the service has ended the stream. */
  async ended(): Promise<void> {
    let isOpen = true;
    while (isOpen) isOpen = await this.#read();
  }

  /** Reads the next part of the stream. Returns false at its end. */
  async #read(): Promise<boolean> {
    const { done, value } = await this.#reader.read();
    this.#text += value ?? "";
    return !done;
  }
}

/** Returns the errors that a form displays at its fields. */
export const errorsOf = ({ status, body }: ApiResponse) => ({
  status,
  name: (body as ErrorBody).name,
  fields: Object.keys((body as ErrorBody).fields ?? {}),
});
