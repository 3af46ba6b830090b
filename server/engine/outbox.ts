import { randomUUID } from "node:crypto";
import { existsSync, mkdirSync, renameSync, rmSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { minute, type Clock } from "./clock.ts";
import { scheduleIn, type Job } from "./jobs.ts";
import type { Tenant } from "./tenants.ts";

export type Email = {
  kind: "letter";
  /** A letter that has these takes its own place when it is sent again. */
  id?: string;
  sentAt?: string;
  to: string;
  subject: string;
  text: string;
  /** The mailbox that it comes from, where that is not the service's own. */
  from?: string;
  html?: string;
  /** What mail programs are to call it, and the letters before it, the latest last: they show all of them as one talk. */
  mailId?: string;
  follows?: string[];
  /** What goes along; `path` leads there from the folder of the data. */
  files?: { name: string; type: string; path: string }[];
};
/** A message for a chat. The chat's address is looked up by whoever delivers it and never stands here. */
type ChatMessage = { kind: "notice"; channel: string; to?: string; text: string };
export type Sent = (Email | ChatMessage) & { tenant: string; sentAt: string };

const leaveJob = "outbox.leave";

/**
 * Takes everything that leaves the service: one file an entry, or a list when nothing is kept on disk. What is sent while
 * something is written is stored with it, or the whole fails, and goes out once that is done.
 */
export class Outbox {
  readonly sent: Sent[] = [];
  readonly #folder: string | undefined;
  readonly #clock: Clock;

  constructor(data: string | undefined, clock: Clock) {
    this.#folder = data && join(data, "outbox");
    this.#clock = clock;
    if (this.#folder) mkdirSync(this.#folder, { recursive: true, mode: 0o700 });
  }

  send({ name: tenant, store }: Tenant, entry: Email | ChatMessage): void {
    const sent: Sent = { sentAt: this.#clock.now().toISOString(), ...entry, tenant };
    if (!this.#folder) return store.whenStored(() => void this.sent.push(sent));
    const name = `${sent.sentAt.replaceAll(":", "-")}-${("id" in sent && sent.id) || randomUUID()}.json`;
    const part = this.#partOf(name);
    store.beforeCommit(() => {
      store.whenStored(
        () => this.leave(name),
        () => rmSync(part, { force: true }),
      );
      writeFileSync(part, JSON.stringify(sent, null, 2), { mode: 0o600 });
      // for a service that is killed before the entry has left
      scheduleIn(store, leaveJob, new Date(this.#clock.in(minute)), name);
    });
  }

  /** Whoever delivers an entry finds it from now on, and never the half of it. */
  leave(name: string): void {
    const part = this.#partOf(name);
    if (existsSync(part)) renameSync(part, join(this.#folder!, name));
  }

  #partOf = (name: string) => join(this.#folder!, `${name}.part`);
}

export const outboxJobs: Record<string, Job> = {
  [leaveJob]: { run: ({ service, payload }) => service.outbox.leave(payload as string) },
};
