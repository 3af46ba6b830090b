import type { LanguageCode, Refusal as RefusalBody } from "#common/api.ts";
import { say, type Message } from "./messages/index.ts";

export type Fault = { message: Message; values?: Record<string, unknown> };
export type Faults = Record<string, Fault[]>;

/** Thrown by whoever cannot do what was asked; the reply tells it in the language of the request. */
export class Refusal extends Error {
  readonly status: number;
  readonly reason: Message;
  readonly faults: Faults | undefined;
  readonly data: Record<string, unknown> | undefined;

  constructor(status: number, reason: Message, faults?: Faults, data?: Record<string, unknown>) {
    super(say("en", reason));
    this.status = status;
    this.reason = reason;
    this.faults = faults;
    this.data = data;
  }

  /** The same with other names for the members that are wrong. */
  renamed(nameOf: (property: string) => string): Refusal {
    if (!this.faults) return this;
    const faults: Faults = {};
    for (const [property, found] of Object.entries(this.faults)) (faults[nameOf(property)] ??= []).push(...found);
    return new Refusal(this.status, this.reason, faults);
  }

  body(language: LanguageCode): RefusalBody {
    const message = say(language, this.reason, this.data);
    if (!this.faults) return { name: "error", message, ...(this.data && { fields: this.data }) };
    const fields = Object.entries(this.faults).map(([property, faults]) => [
      property,
      // many rows may be wrong in the same way
      [...new Set(faults.map((fault) => say(language, fault.message, fault.values)))],
    ]);
    return { name: "validation", message, fields: Object.fromEntries(fields) };
  }
}

export const notFound = () => new Refusal(404, "notFound");
export const forbidden = (reason: Message = "forbidden") => new Refusal(403, reason);
/** With what the page needs to go on, such as the rules that were broken. */
export const broken = (reason: Message, data?: Record<string, unknown>) => new Refusal(422, reason, undefined, data);
/** What is wrong somewhere inside a member of a form is told of that member. */
export function within<Result>(property: string, work: () => Result): Result {
  try {
    return work();
  } catch (error) {
    throw error instanceof Refusal ? error.renamed(() => property) : error;
  }
}
/** Names the members of the request's body that are wrong. */
export const invalid = (faults: Record<string, Message | Fault[]>) =>
  new Refusal(
    422,
    "validation",
    Object.fromEntries(Object.entries(faults).map(([property, found]) => [property, Array.isArray(found) ? found : [{ message: found }]])),
  );
