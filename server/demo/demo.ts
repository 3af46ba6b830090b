import type { Id } from "#common/api.ts";
import type { RecordDeclaration, RecordOf } from "#common/record.ts";
import type { Cause } from "../engine/call.ts";
import { day } from "../engine/clock.ts";
import type { Store } from "../engine/data/store.ts";
import { ownerOf } from "../features/ownership.ts";
import type { DemoFile } from "./contents.ts";

/**
 * What one feature puts into the demo company. It gives what other features' parts build on. One that takes long is a generator, which
 * yields every few milliseconds.
 */
export type DemoPart<Result = unknown> = (demo: Demo) => Result | Generator<void, Result>;

const isInSteps = <Result>(made: Result | Generator<void, Result>): made is Generator<void, Result> =>
  typeof made === "object" && made !== null && "next" in made;

export type DemoOptions = {
  /** Files whose contents lie on the disk and wait for their records. */
  files: DemoFile[];
  /** At most so many people work there. */
  size?: number | undefined;
};

/** The demo company while it is filled. */
export class Demo {
  readonly cause: Pick<Cause, "service" | "tenant">;
  readonly store: Store;
  readonly now: Date;
  /** Where the company opens the client. */
  readonly web: string;
  readonly size: number;
  /** Whoever owned the company before takes the place that the demo company's owner would have. */
  readonly owner: ReturnType<typeof ownerOf>;
  readonly files: DemoFile[];
  readonly #made = new Map<DemoPart, unknown>();

  constructor({ service, tenant }: Cause, { files, size = Infinity }: DemoOptions) {
    this.cause = { service, tenant };
    this.store = tenant.store;
    this.now = service.clock.now();
    this.files = files;
    this.web = service.webAddress(tenant);
    this.size = size;
    this.owner = ownerOf(this.store);
  }

  /** What a part has made. Each is made once, when the first one asks for it. */
  of<Result>(part: DemoPart<Result>): Result {
    const steps = this.inSteps(part);
    let step = steps.next();
    while (!step.done) step = steps.next();
    return step.value;
  }

  /** The same, with pauses. */
  *inSteps<Result>(part: DemoPart<Result>): Generator<void, Result> {
    if (!this.#made.has(part)) {
      const made = part(this);
      this.#made.set(part, isInSteps(made) ? yield* made : made);
    }
    return this.#made.get(part) as Result;
  }

  /** Makes a record for each name and tells their ids. */
  named<D extends RecordDeclaration, Name extends string>(record: D, entries: Record<Name, Partial<RecordOf<D>>>): Record<Name, Id> {
    const made = Object.entries<object>(entries).map(([name, values]) => [
      name,
      this.store.insert<RecordDeclaration>(record, { name, ...values }),
    ]);
    return Object.fromEntries(made) as Record<Name, Id>;
  }

  /** The calendar day so many days after today, or before it. */
  day(days: number): string {
    return new Date(this.now.getTime() + days * day).toISOString().slice(0, 10);
  }

  /** The moment so many days ago. */
  ago(days: number): string {
    return new Date(this.now.getTime() - days * day).toISOString();
  }

  /** A day of the month so many months ago; not always the first one, and another one for each `turn`. */
  monthsAgo(months: number, turn = 0): string {
    const date = Date.UTC(this.now.getUTCFullYear(), this.now.getUTCMonth() - months, 1 + ((Math.abs(months) * 7 + turn) % 28));
    return new Date(date).toISOString().slice(0, 10);
  }
}
