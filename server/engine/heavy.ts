import { fork, type ChildProcess } from "node:child_process";
import { once } from "node:events";
import { Database } from "./data/database.ts";
import type { Store } from "./data/store.ts";
import type { Message } from "./messages/index.ts";
import { broken, HttpError } from "./refusal.ts";
import type { Service } from "./service.ts";
import { ConcurrencyLimiter } from "./turns.ts";

// Expensive work runs in separate processes. A worker thread could neither be limited in memory reliably nor be stopped during a
// query.

/** Work of a declared module, with its input and the database it reads. */
export type Task = { module: string; asked: unknown; file?: string };
export type Outcome = { answer: unknown } | { error: unknown };

type Work = (asked: never, file?: string) => unknown;
const works = new Map<string, Work>();

function declare(module: string, work: Work): void {
  if (works.has(module)) throw new Error(`${module} declares two works; each needs a module of its own`);
  works.set(module, work);
}

/** Runs the work in the separate process. */
export async function perform({ module, asked, file }: Task): Promise<unknown> {
  await import(module);
  return works.get(module)!(asked as never, file);
}

/**
 * Declares how uploaded files are parsed. Each file gets its own process, so that any failure only results in an error. `module` is
 * `import.meta.url`; import only what the work needs.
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
 * Declares a calculation over many records, with a read-only connection. The caller checks permissions first. `module` is
 * `import.meta.url`; import only what the work needs.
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
    // Databases in memory cannot be opened by another process.
    if (!file) return structuredClone(work(store, structuredClone(asked)));
    const outcome = await service.heavy.count({ module, asked, file });
    if ("error" in outcome) throw outcome.error;
    return outcome.answer as Answer;
  };
}

/** Pool of processes for expensive work. */
export class Heavy {
  readonly #reading = new ConcurrencyLimiter(2, 20);
  readonly #counting = new ConcurrencyLimiter(2, 500);
  readonly #running = new Set<ChildProcess>();
  /** Calculations reuse these processes, which have loaded their code. */
  #idle: ChildProcess[] = [];
  readonly #patience: number;
  readonly #mostMemory: number;
  #isClosed = false;

  /** Time and memory limits for a file; calculations get twice as much. */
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

  /** Stops all work immediately. */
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
