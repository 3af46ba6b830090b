import { randomUUID } from "node:crypto";
import { existsSync, mkdirSync, renameSync, rmSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { minute, type Clock } from "./clock.ts";
import { addJob, type Job } from "./jobs.ts";
import type { Tenant } from "./tenants.ts";

export type Email = {
  kind: "letter";
  /** An email that is sent again with the same `id` and `sentAt` replaces the earlier one. */
  id?: string;
  sentAt?: string;
  to: string;
  subject: string;
  text: string;
  /** Sender mailbox, if it is not the service's own. */
  from?: string;
  html?: string;
  /** Message-ID header. */
  mailId?: string;
  /** Message-ID headers of earlier emails in the thread, the latest last. */
  follows?: string[];
  /** Attachments, with paths relative to the data folder. */
  files?: { name: string; type: string; path: string }[];
};
/** Chat message. Its webhook is secret and looked up on delivery. */
type ChatMessage = { kind: "notice"; channel: string; to?: string; text: string };
export type OutboxEntry = (Email | ChatMessage) & { tenant: string; sentAt: string };

const deliveryJob = "outbox.leave";

/**
 * Outgoing emails and chat messages: one file per entry, or a list without a data folder. Entries created in a transaction are stored with
 * it and delivered after the commit.
 */
export class Outbox {
  readonly sent: OutboxEntry[] = [];
  readonly #folder: string | undefined;
  readonly #clock: Clock;

  constructor(data: string | undefined, clock: Clock) {
    this.#folder = data && join(data, "outbox");
    this.#clock = clock;
    if (this.#folder) mkdirSync(this.#folder, { recursive: true, mode: 0o700 });
  }

  send({ name: tenant, store }: Tenant, entry: Email | ChatMessage): void {
    const sent: OutboxEntry = { sentAt: this.#clock.now().toISOString(), ...entry, tenant };
    if (!this.#folder) return store.afterCommit(() => void this.sent.push(sent));
    const name = `${sent.sentAt.replaceAll(":", "-")}-${("id" in sent && sent.id) || randomUUID()}.json`;
    const partPath = this.#partPathOf(name);
    store.beforeCommit(() => {
      store.afterCommit(
        () => this.deliver(name),
        // runs instead if the transaction fails
        () => rmSync(partPath, { force: true }),
      );
      writeFileSync(partPath, JSON.stringify(sent, null, 2), { mode: 0o600 });
      // Delivers the entry later if the service is killed before the commit has run `deliver`.
      addJob(store, deliveryJob, new Date(this.#clock.in(minute)), name);
    });
  }

  /** Removes ".part" from the name of an entry's file, which marks the entry as sent. */
  deliver(name: string): void {
    const partPath = this.#partPathOf(name);
    if (existsSync(partPath)) renameSync(partPath, join(this.#folder!, name));
  }

  #partPathOf = (name: string) => join(this.#folder!, `${name}.part`);
}

export const outboxJobs: Record<string, Job> = {
  [deliveryJob]: { run: ({ service, payload }) => service.outbox.deliver(payload as string) },
};
