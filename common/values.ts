// Validation of declared fields, shared by the service and the forms.
import { normalizeSalary, textFormats, invisibleCharacters } from "./formats.ts";
import type { Field, TextField } from "./record.ts";

type ErrorKey =
  | "required"
  | "max"
  | "min"
  | "atLeast"
  | "atMost"
  | "step"
  | "choice"
  | "unknown"
  | Exclude<Field["type"], "choice" | "link" | "json">
  | NonNullable<TextField["format"]>;
export type ValueError = { message: ErrorKey; values?: Record<string, unknown> };

type Result = { value: unknown; error?: undefined } | { error: ValueError };
const invalid = (message: ErrorKey, values?: ValueError["values"]): Result => ({ error: values ? { message, values } : { message } });

/** Converts a submitted value to text. Arrays and objects count as empty, because their conversion can throw. */
export const textOf = (sent: unknown): string => (typeof sent === "object" ? "" : String(sent ?? ""));

const emptyValue = (field: Field) => (field.type === "flag" ? false : null);

/** Returns the value of a missing property. */
export const defaultOf = (field: Field) => field.default ?? emptyValue(field);

/** Normalizes a text of a format by removing characters that do not belong to it. */
const normalizeText = (text: string, format: TextField["format"]) =>
  format === "salary" ? normalizeSalary(text) : text.replace(invisibleCharacters, "").trim();

/** Returns the value to store, or its error. Null and an empty text clear a property. */
export function readValue(field: Field, sent: unknown): Result {
  const keepsSpaces = field.type === "text" && field.trim === false;
  const value = typeof sent === "string" && !keepsSpaces ? sent.trim() : sent;
  if (value === null || value === "") return field.required ? invalid("required") : { value: emptyValue(field) };
  switch (field.type) {
    case "text": {
      if (typeof value !== "string") return invalid("text");
      const text = field.format ? normalizeText(value, field.format) : value;
      if (field.max !== undefined && text.length > field.max) return invalid("max", { max: field.max });
      if (field.min !== undefined && text.length < field.min) return invalid("min", { min: field.min });
      return field.format && !textFormats[field.format].test(text) ? invalid(field.format) : { value: text };
    }
    case "number": {
      const amount = typeof value === "string" ? Number(value.replace(",", ".")) : value;
      if (typeof amount !== "number" || !Number.isFinite(amount)) return invalid("number");
      if (field.min !== undefined && amount < field.min) return invalid("atLeast", { min: field.min });
      if (field.max !== undefined && amount > field.max) return invalid("atMost", { max: field.max });
      const step = field.integer ? 1 : field.step;
      return step && !isMultiple(amount, step) ? invalid("step", { step }) : { value: amount };
    }
    case "flag":
      if (value === true || value === "true") return { value: true };
      return value === false || value === "false" ? { value: false } : invalid("flag");
    case "day":
      return typeof value === "string" && isDay(value) ? { value } : invalid("day");
    case "moment": {
      const moment = typeof value === "string" ? new Date(value) : undefined;
      return moment && !Number.isNaN(moment.getTime()) ? { value: moment.toISOString() } : invalid("moment");
    }
    case "choice":
      return field.options.includes(value as string) ? { value } : invalid("choice");
    case "link":
      return typeof value === "string" ? { value } : invalid("unknown");
    case "json":
      return { value };
  }
}

/** Checks for a multiple of a step, such as 0.3 of 0.1, despite floating-point errors. */
const isMultiple = (amount: number, step: number) => Math.abs(amount / step - Math.round(amount / step)) < 1e-9;

function isDay(text: string): boolean {
  const moment = new Date(`${text}T00:00:00Z`);
  return /^\d{4}-\d\d-\d\d$/.test(text) && !Number.isNaN(moment.getTime()) && moment.toISOString().startsWith(text);
}
