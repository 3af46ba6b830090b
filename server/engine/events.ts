import type { ServerResponse } from "node:http";
import type { SseFrame } from "#common/api.ts";
import type { Person } from "./person.ts";
import { peopleAtWork } from "./sessions.ts";
import type { Tenant } from "./tenants.ts";

type Stream = {
  tenant: Tenant;
  user: string;
  session: string;
  page: string;
  /** For all tabs of a browser, which know by the page of a change whose it is. */ isShared: boolean;
  response: ServerResponse;
};

const signOfLife = 25_000;

/** The open pages of all companies. What is sent while something is written goes out once that is stored. */
export class Events {
  readonly #streams = new Set<Stream>();
  readonly #newest = new Map<Tenant, number>();
  /** After a new start of the service the numbers go on above the old ones. */
  readonly #first = Date.now();
  readonly #pulse = setInterval(() => this.#write(": ping\n\n"), signOfLife).unref();

  open(stream: Stream): void {
    this.#streams.add(stream);
    stream.response.on("close", () => this.#streams.delete(stream));
    stream.response.writeHead(200, { "Content-Type": "text/event-stream; charset=utf-8", Connection: "close" });
    stream.response.write(": ping\n\n");
  }

  /** The number of a company's newest event. A page whose data are from before its stream opened sees by it whether they still hold. */
  newest(tenant: Tenant): number {
    return this.#newest.get(tenant) ?? this.#first;
  }

  /** Goes at once to the pages of those who may know, but not to the page that made the change. */
  send(
    tenant: Tenant,
    name: string,
    payload: object | ((person: Person) => object),
    canReceive: (person: Person) => boolean,
    exceptPage?: string,
  ): void {
    let people: ReadonlyMap<string, Person | undefined> | undefined;
    const payloadFor = ({ user, page, isShared }: Stream) => {
      if (exceptPage && page === exceptPage && !isShared) return undefined;
      const person = (people ??= this.#people(tenant)).get(user);
      if (!person || !canReceive(person)) return undefined;
      return typeof payload === "function" ? payload(person) : payload;
    };
    this.#deliver(tenant, name, payloadFor, exceptPage);
  }

  /** The users with open pages who may know of something. */
  audience(tenant: Tenant, canReceive: (person: Person) => boolean): Set<string> {
    return new Set([...this.#people(tenant).values()].flatMap((person) => (person && canReceive(person) ? person.id : [])));
  }

  /** Those who have open pages, maybe thousands, are read at once. */
  #people(tenant: Tenant): ReadonlyMap<string, Person | undefined> {
    const { store } = tenant;
    const known = store.remember("people with open pages", () => new Map<string, Person | undefined>());
    const unknown = [...this.#streams].filter((stream) => stream.tenant === tenant && !known.has(stream.user)).map(({ user }) => user);
    for (const user of unknown) known.set(user, undefined);
    if (unknown.length > 0) for (const person of peopleAtWork(store, JSON.stringify(unknown))) known.set(person.id, person);
    return known;
  }

  /** Goes to every open page of the company, also to those whose users are no more. */
  sendToAll(tenant: Tenant, name: string): void {
    this.#deliver(tenant, name, () => ({}));
  }

  /** Tells each user something of their own; who gets nothing hears nothing. */
  sendEach(tenant: Tenant, name: string, payloadOf: (user: string) => object | undefined): void {
    this.#deliver(tenant, name, ({ user }) => payloadOf(user));
  }

  /** Closes all streams of a user, but for those of a session that goes on. */
  end(tenant: Tenant, user: string, kept?: string): void {
    const isMeant = (stream: Stream) => stream.tenant === tenant && stream.user === user && stream.session !== kept;
    tenant.store.whenStored(() => [...this.#streams].filter(isMeant).forEach((stream) => this.#end(stream)));
  }

  close(): void {
    clearInterval(this.#pulse);
    for (const stream of this.#streams) this.#end(stream);
  }

  #deliver(tenant: Tenant, name: string, payloadFor: (stream: Stream) => object | undefined, changedBy?: string): void {
    tenant.store.whenStored(() => {
      this.#newest.set(tenant, this.newest(tenant) + 1);
      for (const stream of this.#streams) {
        const payload = stream.tenant === tenant && payloadFor(stream);
        if (!payload) continue;
        const frame: SseFrame = { data: { name, payload, ...(stream.isShared && changedBy && { page: changedBy }) } };
        stream.response.write(`data: ${JSON.stringify(frame)}\n\n`);
      }
    });
  }

  #end(stream: Stream): void {
    this.#streams.delete(stream);
    stream.response.end();
  }

  #write(text: string): void {
    for (const { response } of this.#streams) response.write(text);
  }
}
