import { extended, type Extension, type RecordDeclaration } from "#common/record.ts";
import type { Resource } from "../resource.ts";
import type { Kind } from "./kind.ts";

type Parts = "properties" | "counts" | "brings" | "asked" | "gathers" | "indexes" | "sorts" | "filters";
/** What a feature does when such a record is listed, changed or deleted, after the feature that has it. */
type Steps = "takes" | "narrow" | "alongside" | "afterwards";

/** What a feature adds to the records of another kind: members, the rights to them, and what follows from them. */
export type KindExtension = { adds: Extension } & Partial<Pick<Resource, Parts | Steps>>;

/** All kinds by name, each with what other features add to it. */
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

  /** The declaration with all that features add to it. */
  declared<D extends RecordDeclaration>(record: D): D {
    return (this.#kinds.get(record.kind)?.record as D | undefined) ?? record;
  }

  /** The kind, or another way to show the same records, with all that features add to it. */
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

  /** A link that leads nowhere is a mistake of the declaration. */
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

/** A relation that nobody has would be left out without a word. */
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
