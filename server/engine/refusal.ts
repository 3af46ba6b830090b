import type { LanguageCode, Refusal as RefusalBody } from "#common/api.ts";
import { say, type Message } from "./messages/index.ts";

export type Fault = { message: Message; values?: Record<string, unknown> };
export type Faults = Record<string, Fault[]>;

/** Thrown by whoever cannot do what was asked; the reply tells it in the language of the request. */
export class Refusal extends Error {
  readonly status: number;
  readonly reason: Message;
  readonly faults: Faults | undefined;

  constructor(status: number, reason: Message, faults?: Faults) {
    super(say("en", reason));
    this.status = status;
    this.reason = reason;
    this.faults = faults;
  }

  body(language: LanguageCode): RefusalBody {
    const message = say(language, this.reason);
    if (!this.faults) return { name: "error", message };
    const fields = Object.entries(this.faults).map(([member, faults]) => [
      member,
      faults.map((fault) => say(language, fault.message, fault.values)),
    ]);
    return { name: "validation", message, fields: Object.fromEntries(fields) };
  }
}

export const notFound = () => new Refusal(404, "notFound");
export const forbidden = (reason: Message = "forbidden") => new Refusal(403, reason);
export const broken = (reason: Message) => new Refusal(422, reason);
/** Names the members of the request's body that are wrong. */
export const invalid = (faults: Record<string, Message | Fault[]>) =>
  new Refusal(
    422,
    "validation",
    Object.fromEntries(Object.entries(faults).map(([member, found]) => [member, Array.isArray(found) ? found : [{ message: found }]])),
  );
