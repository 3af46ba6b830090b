import type { Permission } from "#common/permissions/index.ts";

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

  /** True when the key is held. What names no key is open to everybody who signed in. */
  may(key: Permission | undefined): boolean {
    return key === undefined || this.mayAny([key]);
  }

  /** True when one of the keys is held. */
  mayAny(keys: readonly Permission[]): boolean {
    return this.isOwner || this.#keys.has("all") || keys.some((key) => this.#keys.has(key));
  }
}
