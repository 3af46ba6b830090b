import { fork, type ChildProcess } from "node:child_process";
import { once } from "node:events";
import { Database } from "./data/database.ts";
import type { Store } from "./data/store.ts";
import type { Message } from "./messages/index.ts";
import { broken, HttpError } from "./refusal.ts";
import type { Service } from "./service.ts";
import { ConcurrencyLimiter } from "./turns.ts";

// Work that would hold up everybody else is done in other processes: a thread of the service's own could neither be
// kept from taking all memory nor be stopped within a query.

/** What is done apart: the work that a module declares, with what it is asked and the database it counts in. */
export type Task = { module: string; asked: unknown; file?: string };
export type Outcome = { answer: unknown } | { error: unknown };

type Work = (asked: never, file?: string) => unknown;
const works = new Map<string, Work>();

function declare(module: string, work: Work): void {
  if (works.has(module)) throw new Error(`${module} declares two works; each needs a module of its own`);
  works.set(module, work);
}

/** Where the work is done, by the module that declares it. */
export async function perform({ module, asked, file }: Task): Promise<unknown> {
  await import(module);
  return works.get(module)!(asked as never, file);
}

/**
 * Declares how files of strangers are read and understood. Each gets a process of its own, and whatever it does there,
 * the worst that follows is the refusal. The module is `import.meta.url`, and should import only what the work needs.
 */
export function declareReading<Asked, Answer>(module: string, refusal: Message, work: (asked: Asked) => Answer | Promise<Answer>) {
  declare(module, work);
  return async ({ service }: { service: Pick<Service, "heavy"> }, asked: Asked): Promise<Answer> => {
    const outcome = await service.heavy.read({ module, asked });
    if ("error" in outcome) throw broken(refusal);
    return outcome.answer as Answer;
  };
}

/**
 * Declares what is counted among many records, by a connection that only reads. Whoever asks has decided before what
 * may be seen. The module is `import.meta.url`, and should import only what the work needs.
 */
export function declareCounting<Asked, Answer>(module: string, work: (database: Database, asked: Asked) => Answer) {
  declare(module, (asked: Asked, file) => {
    const database = new Database(file!, { readOnly: true });
    try {
      return work(database, asked);
    } finally {
      database.close();
    }
  });
  return async ({ service, store }: { service: Service; store: Store }, asked: Asked): Promise<Answer> => {
    const { file } = store.first<{ file: string }>("SELECT file FROM pragma_database_list WHERE name = 'main'")!;
    // nobody else can open a database in memory
    if (!file) return structuredClone(work(store, structuredClone(asked)));
    const outcome = await service.heavy.count({ module, asked, file });
    if ("error" in outcome) throw outcome.error;
    return outcome.answer as Answer;
  };
}

/** The processes in which heavy work is done. */
export class Heavy {
  readonly #reading = new ConcurrencyLimiter(2, 20);
  readonly #counting = new ConcurrencyLimiter(2, 500);
  readonly #running = new Set<ChildProcess>();
  /** Counting goes on in the same processes, which have loaded its code. */
  #idle: ChildProcess[] = [];
  readonly #patience: number;
  readonly #mostMemory: number;
  #isClosed = false;

  /** How long a file may be read, and with how much memory; counting gets twice of both. */
  constructor({ patience = 20_000, mostMemory = 512 * 2 ** 20 } = {}) {
    this.#patience = patience;
    this.#mostMemory = mostMemory;
  }

  read(task: Task): Promise<Outcome> {
    return this.#reading.take(async () => {
      const child = this.#start(this.#mostMemory);
      try {
        return await this.#ask(child, task, this.#patience);
      } finally {
        child.kill("SIGKILL");
      }
    });
  }

  count(task: Task): Promise<Outcome> {
    return this.#counting.take(async () => {
      const child = this.#idle.pop() ?? this.#start(2 * this.#mostMemory);
      const outcome = await this.#ask(child, task, 2 * this.#patience);
      if (this.#running.has(child)) this.#idle.push(child);
      return outcome;
    });
  }

  /** Ends at once whatever is being done. */
  close(): void {
    this.#isClosed = true;
    for (const child of this.#running) child.kill("SIGKILL");
  }

  #start(mostMemory: number): ChildProcess {
    if (this.#isClosed) throw new HttpError(429, "busy");
    const child = fork(new URL("./heavy/guard.ts", import.meta.url), [String(mostMemory)], {
      execArgv: [],
      serialization: "advanced",
      stdio: ["ignore", "ignore", "ignore", "ipc"],
    });
    this.#running.add(child);
    child.once("exit", () => {
      this.#running.delete(child);
      this.#idle = this.#idle.filter((other) => other !== child);
    });
    return child;
  }

  async #ask(child: ChildProcess, task: Task, patience: number): Promise<Outcome> {
    const timer = setTimeout(() => child.kill("SIGKILL"), patience);
    const settled = new AbortController();
    const next = (event: string) => once(child, event, { signal: settled.signal });
    try {
      child.send(task);
      const ended = next("exit").then(() => [{ error: new Error("This took too much time or memory") }]);
      const [outcome] = await Promise.race([next("message"), ended]);
      if (this.#isClosed) throw new HttpError(429, "busy");
      return outcome as Outcome;
    } finally {
      clearTimeout(timer);
      settled.abort();
    }
  }
}
