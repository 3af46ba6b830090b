import { isDeletedWithLinked, type Field, type Relation } from "#common/record.ts";
import { records, type Kind } from "#common/records/index.ts";

type Relations = {
  /** Kind that each relation refers to. */
  targets: { [property: string]: Kind };
  /** Names of the links to one record, without "Id". */
  links: string[];
  /** Relations with rows that belong to the record. */
  owned: string[];
  /** Properties by which owned rows are sorted, by relation. A "-" in front means descending order. */
  order: { [property: string]: string };
  /** Required links, by property: the record is deleted together with the one that it links to. */
  deletedWith: { [property: string]: Kind };
};

function relationsOf({ fields, relations }: { fields: Record<string, Field>; relations: Record<string, Relation> }): Relations {
  const links = Object.entries(fields).flatMap(([name, field]) =>
    field.type === "link" ? [[name.replace(/Id$/, ""), field.kind] as const] : [],
  );
  const requiredLinks = Object.entries(fields).flatMap(([name, field]) =>
    field.type === "link" && isDeletedWithLinked(field) ? [[name, field.kind]] : [],
  );
  const lists = Object.entries(relations).map(([name, { kind }]) => [name, kind]);
  return {
    targets: Object.fromEntries([...links, ...lists]),
    links: links.map(([name]) => name!),
    owned: Object.keys(relations).filter((name) => relations[name]!.type === "owned"),
    order: Object.fromEntries(
      Object.entries(relations).flatMap(([name, relation]) =>
        relation.type === "owned" && relation.orderBy ? [[name, relation.orderBy]] : [],
      ),
    ),
    deletedWith: Object.fromEntries(requiredLinks),
  };
}

/** Evaluated by the build, so that pages do not load all record declarations. */
export const relations = Object.fromEntries(Object.entries(records).map(([kind, record]) => [kind, relationsOf(record)])) as Record<
  Kind,
  Relations
>;
