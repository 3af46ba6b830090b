/** Whoever signed in, with the keys of their role. */
export class Person {
  readonly id: string;
  readonly permissions: readonly string[];
  readonly #keys: ReadonlySet<string>;

  constructor(id: string, permissions: readonly string[]) {
    this.id = id;
    this.permissions = permissions;
    this.#keys = new Set(permissions);
  }

  get isOwner(): boolean {
    return this.#keys.has("owner");
  }

  /** True when one of the keys is held. What names no key is open to everybody who signed in. */
  may(...keys: (string | undefined)[]): boolean {
    return this.isOwner || this.#keys.has("all") || keys.some((key) => key === undefined || this.#keys.has(key));
  }
}
