import { fork, type ChildProcess } from "node:child_process";
import { once } from "node:events";
import { Database } from "./data/database.ts";
import type { Store } from "./data/store.ts";
import type { Message } from "./messages/index.ts";
import { unprocessable, HttpError } from "./httpError.ts";
import type { Service } from "./service.ts";
import { ConcurrencyLimiter } from "./concurrencyLimiter.ts";

// Expensive work runs in separate processes. A worker thread could neither be limited in memory reliably nor be stopped during a
// query.

/** Work of a declared module, with its input and the database it reads. */
export type Task = { module: string; input: unknown; database?: DatabaseSource };
type DatabaseSource = { file: string } & Pick<Database, "replacedTables">;
export type Outcome = { output: unknown } | { error: unknown };

type TaskFunction = (input: never, database?: DatabaseSource) => unknown;
const taskFunctions = new Map<string, TaskFunction>();

function declare(module: string, run: TaskFunction): void {
  if (taskFunctions.has(module)) throw new Error(`${module} declares two tasks; each needs its own module`);
  taskFunctions.set(module, run);
}

/** Runs the work in the separate process. */
export async function runTask({ module, input, database }: Task): Promise<unknown> {
  await import(module);
  return taskFunctions.get(module)!(input as never, database);
}

/**
 * Declares how uploaded files are parsed. Each file gets its own process, so that any failure only results in an error. `module` is
 * `import.meta.url`; import only what the work needs.
 */
export function declareParser<Input, Output>(module: string, errorMessage: Message, parse: (input: Input) => Output | Promise<Output>) {
  declare(module, parse);
  return async ({ service }: { service: Pick<Service, "processPool"> }, input: Input): Promise<Output> => {
    const outcome = await service.processPool.runParser({ module, input });
    if ("error" in outcome) throw unprocessable(errorMessage);
    return outcome.output as Output;
  };
}

/**
 * Declares a calculation over many records, with a read-only connection. The caller checks permissions first. `module` is
 * `import.meta.url`; import only what the work needs.
 */
export function declareCalculation<Input, Output>(module: string, calculate: (database: Database, input: Input) => Output) {
  declare(module, (input: Input, source) => {
    const database = new Database(source!.file, { readOnly: true });
    database.replacedTables = source!.replacedTables;
    try {
      return calculate(database, input);
    } finally {
      database.close();
    }
  });
  return async ({ service, store }: { service: Service; store: Store }, input: Input): Promise<Output> => {
    const { file } = store.first<{ file: string }>("SELECT file FROM pragma_database_list WHERE name = 'main'")!;
    // Databases in memory cannot be opened by another process.
    if (!file) return structuredClone(calculate(store, structuredClone(input)));
    const outcome = await service.processPool.runCalculation({ module, input, database: { file, replacedTables: store.replacedTables } });
    if ("error" in outcome) throw outcome.error;
    return outcome.output as Output;
  };
}

/** Pool of processes for expensive work. */
export class ProcessPool {
  // Two files and two calculations run at a time, while up to 20 files and 500 calculations wait.
  readonly #parserLimiter = new ConcurrencyLimiter(2, 20);
  readonly #calculationLimiter = new ConcurrencyLimiter(2, 500);
  readonly #running = new Set<ChildProcess>();
  /** Calculations reuse these processes, which have loaded their code. */
  #idle: ChildProcess[] = [];
  readonly #timeout: number;
  readonly #maxMemory: number;
  #isClosed = false;

  /** Time and memory limits for a file; calculations get twice as much. */
  constructor({ timeout = 20_000, maxMemory = 512 * 2 ** 20 } = {}) {
    this.#timeout = timeout;
    this.#maxMemory = maxMemory;
  }

  runParser(task: Task): Promise<Outcome> {
    return this.#parserLimiter.run(async () => {
      const child = this.#start(this.#maxMemory);
      try {
        return await this.#execute(child, task, this.#timeout);
      } finally {
        child.kill("SIGKILL");
      }
    });
  }

  runCalculation(task: Task): Promise<Outcome> {
    return this.#calculationLimiter.run(async () => {
      const child = this.#idle.pop() ?? this.#start(2 * this.#maxMemory);
      const outcome = await this.#execute(child, task, 2 * this.#timeout);
      if (this.#running.has(child)) this.#idle.push(child);
      return outcome;
    });
  }

  /** Stops all work immediately. */
  close(): void {
    this.#isClosed = true;
    for (const child of this.#running) child.kill("SIGKILL");
  }

  #start(maxMemory: number): ChildProcess {
    if (this.#isClosed) throw new HttpError(429, "busy");
    const child = fork(new URL("./processPool/guard.ts", import.meta.url), [String(maxMemory)], {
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

  async #execute(child: ChildProcess, task: Task, timeout: number): Promise<Outcome> {
    const timer = setTimeout(() => child.kill("SIGKILL"), timeout);
    const settled = new AbortController();
    const nextEvent = (event: string) => once(child, event, { signal: settled.signal });
    try {
      child.send(task);
      const exit = nextEvent("exit").then(() => [{ error: new Error("This took too much time or memory") }]);
      const [outcome] = await Promise.race([nextEvent("message"), exit]);
      if (this.#isClosed) throw new HttpError(429, "busy");
      return outcome as Outcome;
    } finally {
      clearTimeout(timer);
      settled.abort();
    }
  }
}
