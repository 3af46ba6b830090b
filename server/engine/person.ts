import type { Permission } from "#common/permissions/index.ts";

/** Thousands of people share the keys of a few roles. */
const sets = new WeakMap<readonly string[], ReadonlySet<string>>();
function setOf(permissions: readonly string[]): ReadonlySet<string> {
  let keys = sets.get(permissions);
  if (!keys) sets.set(permissions, (keys = new Set(permissions)));
  return keys;
}

/** Whoever signed in, with the keys of their role. */
export class Person {
  readonly id: string;
  readonly permissions: readonly string[];
  readonly #keys: ReadonlySet<string>;

  constructor(id: string, permissions: readonly string[]) {
    this.id = id;
    this.permissions = permissions;
    this.#keys = setOf(permissions);
  }

  get isOwner(): boolean {
    return this.#keys.has("owner");
  }

  /** True when the key is held. What names no key is open to everybody who signed in. */
  can(key: Permission | undefined): boolean {
    return key === undefined || this.canAny([key]);
  }

  /** True when one of the keys is held. */
  canAny(keys: readonly Permission[]): boolean {
    return this.isOwner || this.#keys.has("all") || keys.some((key) => this.#keys.has(key));
  }
}
