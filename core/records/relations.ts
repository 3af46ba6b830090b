import { isDeletedWithLinked, type Field, type Relation } from "#common/record.ts";
import { records, type Kind } from "#common/records/index.ts";

type Relations = {
  /** Kind of the linked record, by the name of the link without "Id". */
  links: { [name: string]: Kind };
  /** Kind of the records in each relation. */
  lists: { [property: string]: Kind };
  /** Relations with rows that belong to the record. */
  owned: string[];
  /** Properties by which owned rows are sorted, by relation. A "-" in front means descending order. */
  order: { [property: string]: string };
  /** Required links, without "Id": the record is deleted together with the one that it links to. */
  deletedWith: string[];
};

function relationsOf({ fields, relations }: { fields: Record<string, Field>; relations: Record<string, Relation> }): Relations {
  const links = Object.entries(fields).flatMap(([name, field]) =>
    field.type === "link" ? [{ name: name.replace(/Id$/, ""), kind: field.kind as Kind, isRequired: isDeletedWithLinked(field) }] : [],
  );
  return {
    links: Object.fromEntries(links.map(({ name, kind }) => [name, kind])),
    lists: Object.fromEntries(Object.entries(relations).map(([name, { kind }]) => [name, kind as Kind])),
    owned: Object.keys(relations).filter((name) => relations[name]!.type === "owned"),
    order: Object.fromEntries(
      Object.entries(relations).flatMap(([name, relation]) =>
        relation.type === "owned" && relation.orderBy ? [[name, relation.orderBy]] : [],
      ),
    ),
    deletedWith: links.flatMap(({ name, isRequired }) => (isRequired ? name : [])),
  };
}

/** Evaluated by the build, so that pages do not load all record declarations. */
export const relations = Object.fromEntries(Object.entries(records).map(([kind, record]) => [kind, relationsOf(record)])) as Record<
  Kind,
  Relations
>;
