// How a kind of record is declared: its fields with their limits, and how it hangs together with others.
// The service derives tables, checks and replies from it, the client types and form rules.

export type FieldOptions = {
  /** Refused when empty. */
  required?: boolean;
  /** What a new record gets when the member is not sent. */
  default?: unknown;
};

export type TextField = FieldOptions & {
  type: "text";
  max?: number;
  min?: number;
  /** Surrounding blanks are cut off before anything else; true unless said otherwise. */
  trim?: boolean;
  /** Kept in a folded copy too, so that it sorts and is searched without regard to case in any alphabet. */
  folded?: boolean;
  format?: "email" | "url" | "site" | "color" | "phone" | "salary";
};
export type NumberField = FieldOptions & { type: "number"; min?: number; max?: number; step?: number; integer?: boolean };
export type FlagField = FieldOptions & { type: "flag" };
/** A calendar day, "yyyy-MM-dd": it never shifts with a zone. */
export type DayField = FieldOptions & { type: "day" };
/** A point in time, ISO 8601 in UTC. */
export type TimestampField = FieldOptions & { type: "moment" };
type ChoiceField<V extends string = string> = FieldOptions & { type: "choice"; options: readonly V[] };
/** Plain data that is stored and sent as it is. */
export type JsonField<V = unknown> = FieldOptions & { type: "json"; of?: V };
/**
 * The id of one other record; the member holds the id or null. When that record is deleted, a required link takes
 * its own record along, any other becomes null.
 */
type LinkField<K extends string = string> = FieldOptions & {
  type: "link";
  kind: K;
  /** For rows that belong to a record of one kind or of another: they go with either, and no request names the owner. */
  owner?: boolean;
  /**
   * For links that decide who sees the record, where an empty one lets more people see it. A deletion does not empty such a link: the id
   * stays stored, and replies hold null.
   */
  guards?: boolean;
};

export type Field = TextField | NumberField | FlagField | DayField | TimestampField | ChoiceField | JsonField | LinkField;

/** Whether a record is deleted together with the one to which this link leads. */
export const isDeletedWithLinked = (field: Field): boolean => field.type === "link" && !!(field.required || field.owner);

/** Records of another kind that point at this one through their link field `by`. */
type ManyRelation<K extends string = string> = {
  type: "many";
  kind: K;
  by: string;
  /** With "-" the other way round. */
  orderBy?: string | undefined;
  /** There is one at most: the member holds its id or null. */
  single?: boolean;
};
/**
 * Links to any number of other records; the member holds ids. The same links can be seen from the other side: there
 * `as` names the member that they have here.
 */
export type LinksRelation<K extends string = string> = { type: "links"; kind: K; as?: string | undefined };
/** Rows that belong to this record alone: sent whole with it, deleted with it, always part of a reply. */
export type OwnedRelation<K extends string = string> = {
  type: "owned";
  kind: K;
  by: string;
  /** With "-" the other way round. */
  orderBy?: string | undefined;
  /** There is one at most: the member holds its id or null, and a body the row itself or null. */
  single?: boolean;
};
export type Relation = ManyRelation | LinksRelation | OwnedRelation;

export type RecordDeclaration<
  K extends string = string,
  F extends Record<string, Field> = Record<string, Field>,
  R extends Record<string, Relation> = Record<string, Relation>,
  C = unknown,
> = { kind: K; fields: F; relations: R; calculated?: C };

export function declareRecord<
  const K extends string,
  const F extends Record<string, Field>,
  const R extends Record<string, Relation> = Record<never, Relation>,
  C = unknown,
>(kind: K, fields: F, relations?: R, _calculated?: C): RecordDeclaration<K, F, R, C> {
  return { kind, fields, relations: (relations ?? {}) as R };
}

/** Names members that are worked out for each reply and never stored, such as counts. They are only a type. */
export const calculated = <C extends object>() => undefined as unknown as C;

type Options<T> = Omit<T, "type">;
type Given<T extends string, O> = { type: T } & O;

export const text = <const O extends Options<TextField> = {}>(options?: O) => ({ type: "text", ...options }) as Given<"text", O>;
export const number = <const O extends Options<NumberField> = {}>(options?: O) => ({ type: "number", ...options }) as Given<"number", O>;
export const flag = <const O extends Options<FlagField> = {}>(options?: O) => ({ type: "flag", ...options }) as Given<"flag", O>;
export const day = <const O extends Options<DayField> = {}>(options?: O) => ({ type: "day", ...options }) as Given<"day", O>;
export const moment = <const O extends Options<TimestampField> = {}>(options?: O) => ({ type: "moment", ...options }) as Given<"moment", O>;
export const choice = <const V extends string, const O extends FieldOptions = {}>(options: readonly V[], more?: O) =>
  ({ type: "choice", options, ...more }) as unknown as Given<"choice", { options: readonly V[] } & NoInfer<O>>;
export const json = <V>(options?: FieldOptions) => ({ type: "json", ...options }) as JsonField<V>;
export const link = <const K extends string, const O extends Omit<LinkField, "type" | "kind"> = {}>(kind: K, options?: O) =>
  ({ type: "link", kind, ...options }) as Given<"link", { kind: K } & O>;

export const many = <const K extends string>(kind: K, by: string, orderBy?: string): ManyRelation<K> => ({
  type: "many",
  kind,
  by,
  orderBy,
});
/** The same for one record at most. */
export const one = <const K extends string>(kind: K, by: string) => ({ type: "many", kind, by, single: true }) satisfies ManyRelation<K>;
export const links = <const K extends string>(kind: K, as?: string): LinksRelation<K> => ({ type: "links", kind, as });
export const owned = <const K extends string>(kind: K, by: string, orderBy?: string): OwnedRelation<K> => ({
  type: "owned",
  kind,
  by,
  orderBy,
});

/** The same for one row at most. */
export const ownedOne = <const K extends string>(kind: K, by: string) =>
  ({ type: "owned", kind, by, single: true }) satisfies OwnedRelation<K>;

type Properties = Record<string, Field | Relation>;

/** A link is called by what stands behind it: "candidate" for `candidateId`. */
type WordOf<M> = M extends `${infer Link}Id` ? Link : M & string;

/** What a feature adds to the records of another kind. */
export type Extension<K extends string = string, M extends Properties = Properties, P extends string = string> = {
  kind: K;
  properties: M;
  /** What screens show of the records behind these members, besides their own facts. */
  shown: readonly P[];
};

/**
 * `extend(user, { candidateId: link("candidate"), loans: many("loan", "userId") }, ["loans.item.type"])`, in a file of the
 * feature that brings them.
 */
export const extend = <const K extends string, const M extends Properties, const P extends `${WordOf<keyof M>}.${string}` = never>(
  { kind }: { kind: K },
  properties: M,
  shown: readonly P[] = [],
): Extension<K, M, P> => ({ kind, properties, shown });

/** The declaration with all that features add to it. */
export function extended(record: RecordDeclaration, extensions: readonly Extension[]): RecordDeclaration {
  const added = extensions.filter(({ kind }) => kind === record.kind).flatMap(({ properties }) => Object.entries(properties));
  if (added.length === 0) return record;
  const twice = added.find(
    ([property], place) =>
      property in record.fields || property in record.relations || added.findIndex(([other]) => other === property) < place,
  );
  if (twice) throw new Error(`${record.kind}.${twice[0]} is declared twice`);
  const isRelation = (entry: [string, Field | Relation]): entry is [string, Relation] => relationTypes.includes(entry[1].type);
  const isField = (entry: [string, Field | Relation]): entry is [string, Field] => !isRelation(entry);
  return {
    kind: record.kind,
    fields: { ...record.fields, ...Object.fromEntries(added.filter(isField)) },
    relations: { ...record.relations, ...Object.fromEntries(added.filter(isRelation)) },
  };
}

const relationTypes: string[] = ["many", "links", "owned"] satisfies Relation["type"][];

/**
 * The extensions by which types grow. Whoever declares one merges it in beside it:
 * `declare module "../record.ts" { interface Extensions { userFiles: typeof userFiles } }`
 */
export interface Extensions {}

type ValueOf<F> = F extends { type: "choice"; options: readonly (infer V)[] }
  ? V
  : F extends { type: "text" | "day" | "moment" | "link" }
    ? string
    : F extends { type: "number" }
      ? number
      : F extends { type: "flag" }
        ? boolean
        : F extends JsonField<infer V>
          ? V
          : never;

/** Plain data say by their own type whether they may be null. */
export type FieldValue<F> = F extends { required: true } | { type: "flag" | "json" } ? ValueOf<F> : ValueOf<F> | null;

type Together<U> = (U extends unknown ? (one: U) => void : never) extends (all: infer All) => void ? All : never;
type Ids<R> = R extends { single: true } ? string | null : string[];
type AddedTo<K, T> = string extends K
  ? unknown
  : Together<{ [E in keyof Extensions]: Extensions[E] extends Extension<K & string, infer M> ? Added<M, T> : never }[keyof Extensions]>;
type Added<M, T> = { -readonly [N in keyof M as M[N] extends T ? N : never]?: M[N] extends Relation ? Ids<M[N]> : FieldValue<M[N]> };

/** What is stored with a record itself: its fields, without its relations and without what is worked out for replies. */
export type OwnPropertiesOf<D> =
  D extends RecordDeclaration<infer K, infer F>
    ? { id: string; createdAt: string; updatedAt: string } & { -readonly [M in keyof F]: FieldValue<F[M]> } & AddedTo<K, Field>
    : never;

/** Its relations of some type, with those that features add. */
export type RelationsOf<D, T = Relation> =
  D extends RecordDeclaration<infer K, infer _F, infer R>
    ? { -readonly [M in keyof R as [Extract<R[M], T>] extends [never] ? never : M]?: Ids<R[M]> } & AddedTo<K, T>
    : never;

/** A record as it travels and as the caches keep it: own fields always there, relations only when asked for. */
export type RecordOf<D> = D extends { calculated?: infer C } ? OwnPropertiesOf<D> & RelationsOf<D> & NonNullable<C> : never;
