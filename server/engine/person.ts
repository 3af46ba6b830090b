import type { Permission } from "#common/permissions/index.ts";

/** Cached, because thousands of people share the permissions of a few roles. */
const sets = new WeakMap<readonly string[], ReadonlySet<string>>();
function setOf(permissions: readonly string[]): ReadonlySet<string> {
  let keys = sets.get(permissions);
  if (!keys) sets.set(permissions, (keys = new Set(permissions)));
  return keys;
}

/** Signed-in user with the permissions of their role. */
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

  /** Checks a permission. Undefined allows every signed-in user. */
  can(key: Permission | undefined): boolean {
    return key === undefined || this.canAny([key]);
  }

  /** Checks whether the user has any of the permissions. */
  canAny(keys: readonly Permission[]): boolean {
    return this.isOwner || this.#keys.has("all") || keys.some((key) => this.#keys.has(key));
  }
}
