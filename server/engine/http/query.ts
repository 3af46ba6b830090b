/**
 * Query parameters. List elements are encoded separately and joined by unencoded commas. Nested filters, such as "filters[status]" and
 * "filters[steps][0]", are read like "status" and "steps".
 */
export class Query {
  readonly #values = new Map<string, string>();

  constructor(search: string) {
    for (const pair of search.replaceAll("+", " ").split("&")) {
      const [encodedName = "", ...value] = pair.split("=");
      const name = decode(encodedName);
      const [, filter, isListElement] = /^filters\[(\w+)\](\[\d*\])?$/.exec(name) ?? [];
      const previous = isListElement && this.#values.get(filter!);
      if (name) this.#values.set(filter ?? name, [...(previous ? [previous] : []), value.join("=")].join());
    }
  }

  text(name: string): string | undefined {
    const value = this.#values.get(name);
    return value === undefined ? undefined : decode(value);
  }

  list(name: string): string[] {
    return (this.#values.get(name) ?? "").split(",").filter(Boolean).map(decode);
  }

  /** Returns property names, converted from snake case. */
  names(name: string): string[] {
    return this.list(name).map(camelCase);
  }

  /** Returns a value that is a positive integer, such as the number of rows, or undefined. */
  count(name: string): number | undefined {
    const value = Number(this.text(name));
    return Number.isSafeInteger(value) && value > 0 ? value : undefined;
  }
}

/** Converts "created_at" to "createdAt". */
export const camelCase = (name: string) => name.replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase());

/** Decodes percent-encoding. Invalid text is returned unchanged. */
export function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
