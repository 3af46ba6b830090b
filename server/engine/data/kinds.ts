import { extended, type Extension, type RecordDeclaration } from "#common/record.ts";
import type { Resource } from "../resource.ts";
import type { Kind } from "./kind.ts";

type Parts = "properties" | "counts" | "brings" | "asked" | "gathers" | "indexes" | "sorts" | "filters";
/** Hooks of a feature for records of another feature, which run after that feature's own. */
type Steps = "takes" | "narrow" | "alongside" | "afterwards";

/** Extension of another feature's records: properties, their permissions, and hooks. */
export type KindExtension = { adds: Extension } & Partial<Pick<Resource, Parts | Steps>>;

/** All kinds by name, including their extensions. */
export class Kinds {
  readonly #kinds: ReadonlyMap<string, Kind>;
  readonly #extensions: readonly KindExtension[];
  readonly #whole = new WeakMap<Kind, Kind>();

  constructor(kinds: Kind[], extensions: KindExtension[] = []) {
    this.#extensions = extensions;
    const added = extensions.map(({ adds }) => adds);
    this.#kinds = new Map(kinds.map((kind) => [kind.record.kind, { ...kind, record: extended(kind.record, added) }]));
    for (const { adds } of extensions)
      if (!this.#kinds.has(adds.kind)) throw new Error(`Something is added to "${adds.kind}", which no feature declares`);
    for (const { record } of this.#kinds.values()) this.#check(record);
    this.#kinds = new Map([...this.#kinds].map(([name, kind]) => [name, this.whole(kind)]));
    for (const kind of this.#kinds.values()) checkNames(kind);
  }

  get(name: string): Kind | undefined {
    return this.#kinds.get(name);
  }

  values(): Iterable<Kind> {
    return this.#kinds.values();
  }

  /** Returns a declaration with all extensions. */
  declared<D extends RecordDeclaration>(record: D): D {
    return (this.#kinds.get(record.kind)?.record as D | undefined) ?? record;
  }

  /** Returns a kind, or a variant of it, with all extensions. */
  whole<K extends Kind>(kind: K): K {
    let whole = this.#whole.get(kind);
    if (!whole) {
      whole = this.#extensions
        .filter(({ adds }) => adds.kind === kind.record.kind)
        .reduce(join, { ...kind, record: this.declared(kind.record) });
      this.#whole.set(kind, whole).set(whole, whole);
    }
    return whole as K;
  }

  /** Throws for links to unknown kinds. */
  #check({ kind, fields, relations }: RecordDeclaration): void {
    for (const [property, to] of Object.entries({ ...fields, ...relations })) {
      if (!("kind" in to)) continue;
      const other = this.#kinds.get(to.kind)?.record;
      if (!other) throw new Error(`${kind}.${property} points to "${to.kind}", which no feature declares`);
      if (to.type !== "links" || to.as === undefined) continue;
      const same = other.relations[to.as];
      if (same?.type !== "links" || same.kind !== kind || same.as !== undefined)
        throw new Error(`${kind}.${property} should be the other side of ${to.kind}.${to.as}, which links to no "${kind}"`);
    }
  }
}

/** Throws for unknown relations, which would otherwise be ignored. */
function checkNames({ record: { kind, fields, relations }, brings = [], counts = {} }: Kind): void {
  const counted = Object.values(counts).map((count) => (typeof count === "string" ? count : count.of));
  const lost = brings.find((name) => !(name in relations || `${name}Id` in fields)) ?? counted.find((name) => !(name in relations));
  if (lost) throw new Error(`A ${kind} has no relation "${lost}"`);
}

function join(kind: Kind, { adds, ...added }: KindExtension): Kind {
  const joined: Record<string, unknown> = { ...kind };
  for (const [part, more] of Object.entries(added)) {
    const present = joined[part];
    if (typeof more === "function") {
      joined[part] = typeof present === "function" ? inTurn(present as Step, more as Step) : more;
      continue;
    }
    const twice = !Array.isArray(more) && Object.keys(more).find((name) => name in ((present as object | undefined) ?? {}));
    if (twice) throw new Error(`"${twice}" stands in the ${part} of a ${adds.kind} already, and would be lost there`);
    joined[part] = Array.isArray(more) ? [...((present as unknown[]) ?? []), ...more] : { ...(present as object), ...more };
  }
  return joined as Kind;
}

type Step = (...given: unknown[]) => unknown;

const inTurn =
  (first: Step, second: Step): Step =>
  (...given) =>
    [first(...given), second(...given)].flat();
