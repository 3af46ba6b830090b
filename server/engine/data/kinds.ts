import { applyExtensions, type Extension, type RecordDeclaration } from "#common/record.ts";
import type { Resource } from "../resource.ts";
import type { Kind } from "./kind.ts";

/** Options of a kind that other features can extend. */
type ExtendableKey = "properties" | "counts" | "included" | "requestNames" | "computedRelations" | "indexes" | "sorts" | "filters";
/** Hooks of a feature for records of another feature, which run after that feature's own. */
type HookKey = "extraProperties" | "restrict" | "inTransaction" | "beforeCommit";

/** Extension of another feature's records: properties, their permissions, and hooks. */
export type KindExtension = { extension: Extension } & Partial<Pick<Resource, ExtendableKey | HookKey>>;

/** All kinds by name, including their extensions. */
export class Kinds {
  readonly #kinds: ReadonlyMap<string, Kind>;
  readonly #extensions: readonly KindExtension[];
  readonly #fullKinds = new WeakMap<Kind, Kind>();

  constructor(kinds: Kind[], extensions: KindExtension[] = []) {
    this.#extensions = extensions;
    const declarations = extensions.map(({ extension }) => extension);
    this.#kinds = new Map(kinds.map((kind) => [kind.record.kind, { ...kind, record: applyExtensions(kind.record, declarations) }]));
    for (const { extension } of extensions)
      if (!this.#kinds.has(extension.kind)) throw new Error(`An extension belongs to "${extension.kind}", which no feature declares`);
    for (const { record } of this.#kinds.values()) this.#checkLinks(record);
    this.#kinds = new Map([...this.#kinds].map(([name, kind]) => [name, this.fullKind(kind)]));
    for (const kind of this.#kinds.values()) checkRelationNames(kind);
  }

  get(name: string): Kind | undefined {
    return this.#kinds.get(name);
  }

  values(): Iterable<Kind> {
    return this.#kinds.values();
  }

  /** Returns a declaration with all extensions. */
  fullRecord<D extends RecordDeclaration>(record: D): D {
    return (this.#kinds.get(record.kind)?.record as D | undefined) ?? record;
  }

  /** Returns a kind, or a variant of it, with all extensions. */
  fullKind<K extends Kind>(kind: K): K {
    let full = this.#fullKinds.get(kind);
    if (!full) {
      full = this.#extensions
        .filter(({ extension }) => extension.kind === kind.record.kind)
        .reduce(applyExtension, { ...kind, record: this.fullRecord(kind.record) });
      if (full.hidesUnlisted) full = { ...full, properties: { ...closedProperties(full), ...full.properties } };
      // Also cached for itself, so that the extensions are not applied twice.
      this.#fullKinds.set(kind, full).set(full, full);
    }
    return full as K;
  }

  /** Throws for links to unknown kinds. */
  #checkLinks({ kind, fields, relations }: RecordDeclaration): void {
    for (const [property, to] of Object.entries({ ...fields, ...relations })) {
      if (!("kind" in to)) continue;
      const other = this.#kinds.get(to.kind)?.record;
      if (!other) throw new Error(`${kind}.${property} points to "${to.kind}", which no feature declares`);
      if (to.type !== "links" || to.as === undefined) continue;
      const otherSide = other.relations[to.as];
      if (otherSide?.type !== "links" || otherSide.kind !== kind || otherSide.as !== undefined)
        throw new Error(`${kind}.${property} should be the other side of ${to.kind}.${to.as}, which links to no "${kind}"`);
    }
  }
}

const never = () => false;

/** Returns permissions that close all properties, relations and counts of a kind. */
const closedProperties = ({ record, computedRelations, counts }: Kind): NonNullable<Kind["properties"]> =>
  Object.fromEntries(
    Object.keys({ ...record.fields, ...record.relations, ...computedRelations, ...counts }).map((property) => [
      property,
      { read: never, write: never },
    ]),
  );

/** Throws if `included` or `counts` name unknown relations, which would otherwise be ignored. */
function checkRelationNames({ record: { kind, fields, relations }, computedRelations = {}, included = [], counts = {} }: Kind): void {
  const counted = Object.values(counts).map((count) => (typeof count === "string" ? count : count.of));
  const unknownName =
    included.find((name) => !(name in relations || name in computedRelations || `${name}Id` in fields)) ??
    counted.find((name) => !(name in relations));
  if (unknownName) throw new Error(`A ${kind} has no relation "${unknownName}"`);
}

/** Merges an extension into a kind: hooks run one after the other, lists are joined, and objects are combined. */
function applyExtension(kind: Kind, { extension, ...additions }: KindExtension): Kind {
  const result: Record<string, unknown> = { ...kind };
  for (const [property, addition] of Object.entries(additions)) {
    const current = result[property];
    if (typeof addition === "function") {
      result[property] = typeof current === "function" ? runBoth(current as Hook, addition as Hook) : addition;
      continue;
    }
    const duplicate = !Array.isArray(addition) && Object.keys(addition).find((name) => name in ((current as object | undefined) ?? {}));
    if (duplicate) throw new Error(`"${duplicate}" already exists in the ${property} of a ${extension.kind}`);
    result[property] = Array.isArray(addition) ? [...((current as unknown[]) ?? []), ...addition] : { ...(current as object), ...addition };
  }
  return result as Kind;
}

type Hook = (...args: unknown[]) => unknown;

/** Returns a hook that runs both and returns the results as one list, since `restrict` returns conditions. */
const runBoth =
  (first: Hook, second: Hook): Hook =>
  (...args) =>
    [first(...args), second(...args)].flat();
