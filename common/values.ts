// Validation of declared fields, shared by the service and the forms.
import { plainSalary, textFormats, unseenSigns } from "./formats.ts";
import type { Field, TextField } from "./record.ts";

type Fault =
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
export type ValueError = { message: Fault; values?: Record<string, unknown> };

type Result = { value: unknown; fault?: undefined } | { fault: ValueError };
const wrong = (message: Fault, values?: ValueError["values"]): Result => ({ fault: values ? { message, values } : { message } });

/** Converts a submitted value to text. Arrays and objects count as empty, because their conversion can throw. */
export const textOf = (sent: unknown): string => (typeof sent === "object" ? "" : String(sent ?? ""));

const emptyValue = (field: Field) => (field.type === "flag" ? false : null);

/** Returns the value of a missing property. */
export const defaultOf = (field: Field) => field.default ?? emptyValue(field);

/** Normalizes a text of a format by removing characters that do not belong to it. */
const plainText = (text: string, format: TextField["format"]) =>
  format === "salary" ? plainSalary(text) : text.replace(unseenSigns, "").trim();

/** Returns the value to store, or its error. Null and an empty text clear a property. */
export function readValue(field: Field, sent: unknown): Result {
  const value = typeof sent === "string" && !(field.type === "text" && field.trim === false) ? sent.trim() : sent;
  if (value === null || value === "") return field.required ? wrong("required") : { value: emptyValue(field) };
  switch (field.type) {
    case "text": {
      if (typeof value !== "string") return wrong("text");
      const text = field.format ? plainText(value, field.format) : value;
      if (field.max !== undefined && text.length > field.max) return wrong("max", { max: field.max });
      if (field.min !== undefined && text.length < field.min) return wrong("min", { min: field.min });
      return field.format && !textFormats[field.format].test(text) ? wrong(field.format) : { value: text };
    }
    case "number": {
      const amount = typeof value === "string" ? Number(value.replace(",", ".")) : value;
      if (typeof amount !== "number" || !Number.isFinite(amount)) return wrong("number");
      if (field.min !== undefined && amount < field.min) return wrong("atLeast", { min: field.min });
      if (field.max !== undefined && amount > field.max) return wrong("atMost", { max: field.max });
      const step = field.integer ? 1 : field.step;
      return step && Math.abs(amount / step - Math.round(amount / step)) > 1e-9 ? wrong("step", { step }) : { value: amount };
    }
    case "flag":
      if (value === true || value === "true") return { value: true };
      return value === false || value === "false" ? { value: false } : wrong("flag");
    case "day":
      return typeof value === "string" && isDay(value) ? { value } : wrong("day");
    case "moment": {
      const moment = typeof value === "string" ? new Date(value) : undefined;
      return moment && !Number.isNaN(moment.getTime()) ? { value: moment.toISOString() } : wrong("moment");
    }
    case "choice":
      return field.options.includes(value as string) ? { value } : wrong("choice");
    case "link":
      return typeof value === "string" ? { value } : wrong("unknown");
    case "json":
      return { value };
  }
}

function isDay(text: string): boolean {
  const moment = new Date(`${text}T00:00:00Z`);
  return /^\d{4}-\d\d-\d\d$/.test(text) && !Number.isNaN(moment.getTime()) && moment.toISOString().startsWith(text);
}
