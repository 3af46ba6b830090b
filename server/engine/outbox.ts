import { randomUUID } from "node:crypto";
import { mkdirSync, renameSync, rmSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import type { Clock } from "./clock.ts";
import type { Tenant } from "./tenants.ts";

export type Letter = {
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
export type Sent = (Letter | ChatMessage) & { tenant: string; sentAt: string };

/**
 * Takes everything that leaves the service: one file an entry, or a list when nothing is kept on disk. What is sent while
 * something is written goes out once that is stored.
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

  send(tenant: Tenant, entry: Letter | ChatMessage): void {
    const sent: Sent = { sentAt: this.#clock.now().toISOString(), ...entry, tenant: tenant.name };
    tenant.store.whenStored(() => this.#write(sent));
  }

  #write(sent: Sent): void {
    if (!this.#folder) return void this.sent.push(sent);
    const path = join(this.#folder, `${sent.sentAt.replaceAll(":", "-")}-${("id" in sent && sent.id) || randomUUID()}.json`);
    const part = `${path}.part`;
    // whoever delivers it never finds the half of it
    try {
      writeFileSync(part, JSON.stringify(sent, null, 2), { mode: 0o600 });
      renameSync(part, path);
    } finally {
      rmSync(part, { force: true });
    }
  }
}
