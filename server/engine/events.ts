import type { ServerResponse } from "node:http";
import type { SseFrame } from "#common/api.ts";
import type { Person } from "./person.ts";
import { findPeople, isSessionValid } from "./sessions.ts";
import type { Tenant } from "./tenants.ts";

type Stream = {
  tenant: Tenant;
  user: string;
  session: string;
  page: string;
  /** Whether all tabs of a browser share the stream. They recognize their own changes by the page id. */
  isShared: boolean;
  response: ServerResponse;
};

const pingInterval = 25_000;

/** Event streams of all companies. Events sent during a transaction are delivered after the commit. */
export class Events {
  readonly #streams = new Set<Stream>();
  readonly #latestEvents = new Map<Tenant, number>();
  /** Starts with the current time, so that numbers increase across restarts. */
  readonly #firstNumber = Date.now();
  readonly #pingTimer = setInterval(() => this.ping(), pingInterval).unref();

  open(stream: Stream): void {
    this.#streams.add(stream);
    stream.response.on("close", () => this.#streams.delete(stream));
    stream.response.writeHead(200, {
      "Content-Type": "text/event-stream; charset=utf-8",
      Connection: "close",
      // Some reverse proxies would otherwise hold back the events until a buffer is full.
      "X-Accel-Buffering": "no",
    });
    stream.response.write(": ping\n\n");
  }

  /** Returns the number of a company's latest event. Pages use it to detect missed events. */
  latestEvent(tenant: Tenant): number {
    return this.#latestEvents.get(tenant) ?? this.#firstNumber;
  }

  /** Sends an event to the pages of people who can receive it, except for `sourcePage`, which made the change. */
  send(
    tenant: Tenant,
    name: string,
    payload: object | ((person: Person) => object),
    canReceive: (person: Person) => boolean,
    sourcePage?: string,
  ): void {
    let people: ReadonlyMap<string, Person | undefined> | undefined;
    const payloadFor = ({ user, page, isShared }: Stream) => {
      // Tabs that share a stream recognize their own changes, and the others need the event.
      const isOwnChange = sourcePage && page === sourcePage;
      if (isOwnChange && !isShared) return undefined;
      const person = (people ??= this.#people(tenant)).get(user);
      if (!person || !canReceive(person)) return undefined;
      return typeof payload === "function" ? payload(person) : payload;
    };
    this.#deliver(tenant, name, payloadFor, sourcePage);
  }

  /** Returns the users with open pages who can receive an event. */
  audience(tenant: Tenant, canReceive: (person: Person) => boolean): Set<string> {
    // The cached people include those who have closed their pages since.
    const connected = new Set([...this.#streams].map(({ user }) => user));
    const isAudience = (person: Person) => connected.has(person.id) && canReceive(person);
    return new Set([...this.#people(tenant).values()].flatMap((person) => (person && isAudience(person) ? person.id : [])));
  }

  /** Loads the people with open pages, possibly thousands, in one query. */
  #people(tenant: Tenant): ReadonlyMap<string, Person | undefined> {
    const { store } = tenant;
    const people = store.remember("people with open pages", () => new Map<string, Person | undefined>());
    const missingUsers = [...this.#streams]
      .filter((stream) => stream.tenant === tenant && !people.has(stream.user))
      .map(({ user }) => user);
    // Deleted users stay undefined, so that they are not requested again.
    for (const user of missingUsers) people.set(user, undefined);
    if (missingUsers.length > 0) for (const person of findPeople(store, JSON.stringify(missingUsers))) people.set(person.id, person);
    return people;
  }

  /** Sends an event to all pages of the company, including those of deleted users. */
  sendToAll(tenant: Tenant, name: string, payload: object = {}): void {
    this.#deliver(tenant, name, () => payload);
  }

  /** Sends each user an individual payload; undefined for none. */
  sendEach(tenant: Tenant, name: string, payloadOf: (user: string) => object | undefined): void {
    this.#deliver(tenant, name, ({ user }) => payloadOf(user));
  }

  /** Closes all streams of a user, except for one session. */
  closeStreams(tenant: Tenant, user: string, exceptSession?: string): void {
    const isAffected = (stream: Stream) => stream.tenant === tenant && stream.user === user && stream.session !== exceptSession;
    tenant.store.afterCommit(() => [...this.#streams].filter(isAffected).forEach((stream) => this.#closeStream(stream)));
  }

  close(): void {
    clearInterval(this.#pingTimer);
    for (const stream of this.#streams) this.#closeStream(stream);
  }

  #deliver(tenant: Tenant, name: string, payloadFor: (stream: Stream) => object | undefined, sourcePage?: string): void {
    tenant.store.afterCommit(() => {
      this.#latestEvents.set(tenant, this.latestEvent(tenant) + 1);
      for (const stream of this.#streams) {
        const payload = stream.tenant === tenant && payloadFor(stream);
        if (!payload) continue;
        const frame: SseFrame = { data: { name, payload, ...(stream.isShared && sourcePage && { page: sourcePage }) } };
        stream.response.write(`data: ${JSON.stringify(frame)}\n\n`);
      }
    });
  }

  #closeStream(stream: Stream): void {
    this.#streams.delete(stream);
    stream.response.end();
  }

  /** Keeps the connections open, except for those whose session has ended. */
  ping(): void {
    for (const stream of this.#streams) {
      const { tenant, session, response } = stream;
      // While a company's data is being replaced, its sessions can be missing.
      if (tenant.demoLoading || isSessionValid(tenant.store, session)) response.write(": ping\n\n");
      else this.#closeStream(stream);
    }
  }
}
