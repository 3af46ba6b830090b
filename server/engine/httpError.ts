import type { LanguageCode, ErrorBody } from "#common/api.ts";
import { translate, type Message } from "./messages/index.ts";

export type FieldError = { message: Message; values?: Record<string, unknown> };
export type FieldErrors = Record<string, FieldError[]>;

/** Error that results in a translated response. */
export class HttpError extends Error {
  readonly status: number;
  readonly reason: Message;
  readonly fieldErrors: FieldErrors | undefined;
  readonly data: Record<string, unknown> | undefined;

  constructor(status: number, reason: Message, fieldErrors?: FieldErrors, data?: Record<string, unknown>) {
    super(translate("en", reason));
    this.status = status;
    this.reason = reason;
    this.fieldErrors = fieldErrors;
    this.data = data;
  }

  /** Returns the error with other property names. */
  withPropertyNames(nameOf: (property: string) => string): HttpError {
    if (!this.fieldErrors) return this;
    const fieldErrors: FieldErrors = {};
    for (const [property, found] of Object.entries(this.fieldErrors)) (fieldErrors[nameOf(property)] ??= []).push(...found);
    return new HttpError(this.status, this.reason, fieldErrors);
  }

  body(language: LanguageCode): ErrorBody {
    const message = translate(language, this.reason, this.data);
    if (!this.fieldErrors) return { name: "error", message, ...(this.data && { fields: this.data }) };
    const fields = Object.entries(this.fieldErrors).map(([property, errors]) => [
      property,
      // Removes duplicates, since several rows can have the same error.
      [...new Set(errors.map((error) => translate(language, error.message, error.values)))],
    ]);
    return { name: "validation", message, fields: Object.fromEntries(fields) };
  }
}

export const notFound = () => new HttpError(404, "notFound");
export const forbidden = (reason: Message = "forbidden") => new HttpError(403, reason);
/** Error with data that the page needs to continue, such as broken rules. */
export const unprocessable = (reason: Message, data?: Record<string, unknown>) => new HttpError(422, reason, undefined, data);
/** Attributes errors inside a property to the property itself. */
export function attributeErrorsTo<Result>(property: string, work: () => Result): Result {
  try {
    return work();
  } catch (error) {
    throw error instanceof HttpError ? error.withPropertyNames(() => property) : error;
  }
}
/** Error that lists the invalid properties of the body. */
export const invalidFields = (fieldErrors: Record<string, Message | FieldError[]>) =>
  new HttpError(
    422,
    "validation",
    Object.fromEntries(
      Object.entries(fieldErrors).map(([property, found]) => [property, Array.isArray(found) ? found : [{ message: found }]]),
    ),
  );
