/** The query of an address. Names and values are percent-encoded; the items of a list are encoded one by one and joined by plain commas. */
export class Query {
  readonly #values = new Map<string, string>();

  constructor(search: string) {
    for (const pair of search.replaceAll("+", " ").split("&")) {
      const [name, ...value] = pair.split("=");
      if (name) this.#values.set(decode(name), value.join("="));
    }
  }

  text(name: string): string | undefined {
    const value = this.#values.get(name);
    return value === undefined ? undefined : decode(value);
  }

  list(name: string): string[] {
    return (this.#values.get(name) ?? "").split(",").filter(Boolean).map(decode);
  }

  /** Names of members, which stand in requests in another spelling. */
  names(name: string): string[] {
    return this.list(name).map(camelCase);
  }

  /** A whole number from 1, or nothing. */
  count(name: string): number | undefined {
    const value = Number(this.text(name));
    return Number.isSafeInteger(value) && value > 0 ? value : undefined;
  }
}

/** "created_at" in a request is the member "createdAt". */
export const camelCase = (name: string) => name.replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase());

/** A text with a broken escape stays as it is. */
export function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
