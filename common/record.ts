// Declarations of records: fields with their limits, and relations.
// The service derives tables, validation and responses from them, the client types and form rules.

export type FieldOptions = {
  /** Rejected when empty. */
  required?: boolean;
  /** Value of new records if the property is missing. */
  default?: unknown;
};

export type TextField = FieldOptions & {
  type: "text";
  max?: number;
  min?: number;
  /** Trims the value before validation. Defaults to true. */
  trim?: boolean;
  /** Also stores a case-folded copy, for case-insensitive sorting and search in any alphabet. */
  folded?: boolean;
  format?: "email" | "url" | "site" | "color" | "phone" | "salary";
};
export type NumberField = FieldOptions & { type: "number"; min?: number; max?: number; step?: number; integer?: boolean };
export type FlagField = FieldOptions & { type: "flag" };
/** Calendar day, "yyyy-MM-dd", independent of time zones. */
export type DayField = FieldOptions & { type: "day" };
/** Timestamp, ISO 8601 in UTC. */
export type TimestampField = FieldOptions & { type: "moment" };
type ChoiceField<V extends string = string> = FieldOptions & { type: "choice"; options: readonly V[] };
/** JSON data, stored and sent unchanged. `of` is never set; it only declares the type of the data. */
export type JsonField<V = unknown> = FieldOptions & { type: "json"; of?: V };
/**
 * Id of another record, or null. Deleting that record also deletes this one if the link is required, and sets the link to null otherwise.
 */
type LinkField<K extends string = string> = FieldOptions & {
  type: "link";
  kind: K;
  /** For rows that belong to a record of one of several kinds. They are deleted with it, and requests do not contain this link. */
  owner?: boolean;
  /**
   * For links that restrict who can read this record. Setting them to null would open the record to more people, so when the linked record
   * is deleted, its id stays stored. Responses contain null.
   */
  guards?: boolean;
};

export type Field = TextField | NumberField | FlagField | DayField | TimestampField | ChoiceField | JsonField | LinkField;

/** Checks whether a record is deleted with the record that this link refers to. */
export const isDeletedWithLinked = (field: Field): boolean => field.type === "link" && !!(field.required || field.owner);

/** Records of another kind whose link field `by` refers to this record. */
type ManyRelation<K extends string = string> = {
  type: "many";
  kind: K;
  by: string;
  /** Prefix with "-" for descending order. */
  orderBy?: string | undefined;
  /** At most one record: the property contains its id or null. */
  single?: boolean;
};
/** Many-to-many relation; the property contains ids. If both kinds declare it, one of them names the other's property in `as`. */
export type LinksRelation<K extends string = string> = { type: "links"; kind: K; as?: string | undefined };
/** Rows that belong to this record: sent with it as a whole, deleted with it, and included in every response. */
export type OwnedRelation<K extends string = string> = {
  type: "owned";
  kind: K;
  by: string;
  /** Prefix with "-" for descending order. */
  orderBy?: string | undefined;
  /** At most one row: the property contains its id or null, and request bodies contain the row or null. */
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

/** Declares the type of properties that are calculated for each response and not stored, such as counts. */
export const calculated = <C extends object>() => undefined as unknown as C;

type Options<T> = Omit<T, "type">;
type Typed<T extends string, O> = { type: T } & O;

export const text = <const O extends Options<TextField> = {}>(options?: O) => ({ type: "text", ...options }) as Typed<"text", O>;
export const number = <const O extends Options<NumberField> = {}>(options?: O) => ({ type: "number", ...options }) as Typed<"number", O>;
export const flag = <const O extends Options<FlagField> = {}>(options?: O) => ({ type: "flag", ...options }) as Typed<"flag", O>;
export const day = <const O extends Options<DayField> = {}>(options?: O) => ({ type: "day", ...options }) as Typed<"day", O>;
export const moment = <const O extends Options<TimestampField> = {}>(options?: O) => ({ type: "moment", ...options }) as Typed<"moment", O>;
export const choice = <const V extends string, const O extends FieldOptions = {}>(options: readonly V[], fieldOptions?: O) =>
  ({ type: "choice", options, ...fieldOptions }) as unknown as Typed<"choice", { options: readonly V[] } & NoInfer<O>>;
export const json = <V>(options?: FieldOptions) => ({ type: "json", ...options }) as JsonField<V>;
export const link = <const K extends string, const O extends Omit<LinkField, "type" | "kind"> = {}>(kind: K, options?: O) =>
  ({ type: "link", kind, ...options }) as Typed<"link", { kind: K } & O>;

export const many = <const K extends string>(kind: K, by: string, orderBy?: string): ManyRelation<K> => ({
  type: "many",
  kind,
  by,
  orderBy,
});
/** Like `many`, for at most one record. */
export const one = <const K extends string>(kind: K, by: string) => ({ type: "many", kind, by, single: true }) satisfies ManyRelation<K>;
export const links = <const K extends string>(kind: K, as?: string): LinksRelation<K> => ({ type: "links", kind, as });
export const owned = <const K extends string>(kind: K, by: string, orderBy?: string): OwnedRelation<K> => ({
  type: "owned",
  kind,
  by,
  orderBy,
});

/** Like `owned`, for at most one row. */
export const ownedOne = <const K extends string>(kind: K, by: string) =>
  ({ type: "owned", kind, by, single: true }) satisfies OwnedRelation<K>;

type Properties = Record<string, Field | Relation>;

/** Name of the linked record: "candidate" for `candidateId`. */
type LinkNameOf<M> = M extends `${infer Link}Id` ? Link : M & string;

/** Properties that a feature adds to records of another kind. */
export type Extension<K extends string = string, M extends Properties = Properties, P extends string = string> = {
  kind: K;
  properties: M;
  /** Relations of the added records that pages display. */
  shown: readonly P[];
};

/**
 * `extend(user, { candidateId: link("candidate"), loans: many("loan", "userId") }, ["loans.item.type"])`, in a file of the feature that
 * adds them.
 */
export const extend = <const K extends string, const M extends Properties, const P extends `${LinkNameOf<keyof M>}.${string}` = never>(
  { kind }: { kind: K },
  properties: M,
  shown: readonly P[] = [],
): Extension<K, M, P> => ({ kind, properties, shown });

/** Returns the declaration with the properties added by features. */
export function applyExtensions(record: RecordDeclaration, extensions: readonly Extension[]): RecordDeclaration {
  const added = extensions.filter(({ kind }) => kind === record.kind).flatMap(({ properties }) => Object.entries(properties));
  if (added.length === 0) return record;
  const declared = new Set([...Object.keys(record.fields), ...Object.keys(record.relations)]);
  for (const [property] of added) {
    if (declared.has(property)) throw new Error(`${record.kind}.${property} is declared twice`);
    declared.add(property);
  }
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
 * Extensions of record types. Register each one beside its declaration: `declare module "../record.ts" { interface Extensions { userFiles:
 * typeof userFiles } }`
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

/** Type of a field's value, which can be null unless the field is required or a flag. JSON fields include null in their own type. */
export type FieldValue<F> = F extends { required: true } | { type: "flag" | "json" } ? ValueOf<F> : ValueOf<F> | null;

type UnionToIntersection<U> = (U extends unknown ? (one: U) => void : never) extends (all: infer All) => void ? All : never;
type Ids<R> = R extends { single: true } ? string | null : string[];
/** Properties of type `T` that features add to records of the kind `K`. */
type AddedTo<K, T> = string extends K
  ? unknown
  : UnionToIntersection<
      { [E in keyof Extensions]: Extensions[E] extends Extension<K & string, infer M> ? Added<M, T> : never }[keyof Extensions]
    >;
type Added<M, T> = { -readonly [N in keyof M as M[N] extends T ? N : never]?: M[N] extends Relation ? Ids<M[N]> : FieldValue<M[N]> };

/** Stored properties of a record: its fields, without relations and calculated properties. */
export type OwnPropertiesOf<D> =
  D extends RecordDeclaration<infer K, infer F>
    ? { id: string; createdAt: string; updatedAt: string } & { -readonly [M in keyof F]: FieldValue<F[M]> } & AddedTo<K, Field>
    : never;

/** Relations of a type, including those added by features. */
export type RelationsOf<D, T = Relation> =
  D extends RecordDeclaration<infer K, infer _F, infer R>
    ? { -readonly [M in keyof R as [Extract<R[M], T>] extends [never] ? never : M]?: Ids<R[M]> } & AddedTo<K, T>
    : never;

/** A record as sent and cached: fields are always present, relations only if requested. */
export type RecordOf<D> = D extends { calculated?: infer C } ? OwnPropertiesOf<D> & RelationsOf<D> & NonNullable<C> : never;
