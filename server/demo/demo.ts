import type { Id } from "#common/api.ts";
import type { RecordDeclaration, RecordOf } from "#common/record.ts";
import type { Cause } from "../engine/call.ts";
import { day as dayLength } from "../engine/clock.ts";
import type { Store } from "../engine/data/store.ts";
import { ownerOf } from "../features/ownership.ts";
import type { DemoFile } from "./contents.ts";

/** Demo data of one feature. Returns what the parts of other features need. Long parts are generators that yield every few milliseconds. */
export type DemoPart<Result = unknown> = (demo: Demo) => Result | Generator<void, Result>;

const isGenerator = <Result>(result: Result | Generator<void, Result>): result is Generator<void, Result> =>
  typeof result === "object" && result !== null && "next" in result;

export type DemoOptions = {
  /** Files whose contents are stored and need records. */
  files: DemoFile[];
  /** Maximum number of employees. */
  size?: number | undefined;
};

/** Demo company while it is being created. */
export class Demo {
  readonly cause: Pick<Cause, "service" | "tenant">;
  readonly store: Store;
  readonly now: Date;
  /** URL of the client. */
  readonly clientUrl: string;
  readonly size: number;
  /** The existing owner replaces the demo company's owner. */
  readonly owner: ReturnType<typeof ownerOf>;
  readonly files: DemoFile[];
  readonly #results = new Map<DemoPart, unknown>();

  constructor({ service, tenant }: Cause, { files, size = Infinity }: DemoOptions) {
    this.cause = { service, tenant };
    this.store = tenant.store;
    this.now = service.clock.now();
    this.files = files;
    this.clientUrl = service.webUrl(tenant);
    this.size = size;
    this.owner = ownerOf(this.store);
  }

  /** Returns the result of another part, which runs once on first use. */
  resultOf<Result>(part: DemoPart<Result>): Result {
    const steps = this.runInSteps(part);
    let step = steps.next();
    while (!step.done) step = steps.next();
    return step.value;
  }

  /** Like `resultOf`, but yields while the part runs, so that requests are answered. */
  *runInSteps<Result>(part: DemoPart<Result>): Generator<void, Result> {
    if (!this.#results.has(part)) {
      const result = part(this);
      this.#results.set(part, isGenerator(result) ? yield* result : result);
    }
    return this.#results.get(part) as Result;
  }

  /** Inserts a record per name and returns their ids. */
  insertNamed<D extends RecordDeclaration, Name extends string>(record: D, entries: Record<Name, Partial<RecordOf<D>>>): Record<Name, Id> {
    const entriesWithId = Object.entries<object>(entries).map(([name, values]) => [
      name,
      this.store.insert<RecordDeclaration>(record, { name, ...values }),
    ]);
    return Object.fromEntries(entriesWithId) as Record<Name, Id>;
  }

  /** Returns the calendar day with an offset from today. */
  day(days: number): string {
    return new Date(this.now.getTime() + days * dayLength).toISOString().slice(0, 10);
  }

  /** Returns the moment a number of days ago. */
  ago(days: number): string {
    return new Date(this.now.getTime() - days * dayLength).toISOString();
  }

  /** Returns a day in an earlier month. The day of the month depends on both parameters, so that the dates look natural. */
  monthsAgo(months: number, variation = 0): string {
    const date = Date.UTC(this.now.getUTCFullYear(), this.now.getUTCMonth() - months, 1 + ((Math.abs(months) * 7 + variation) % 28));
    return new Date(date).toISOString().slice(0, 10);
  }
}
