import { isDeletedWithLinked, type Field, type Relation } from "#common/record.ts";
import { records, type Kind } from "#common/records/index.ts";

type Relations = {
  /** Where the members of a record lead. */
  leads: { [member: string]: Kind };
  /** Those that hold rows which belong to it alone. */
  owned: string[];
  /** The links with which it is deleted. */
  goesWith: { [member: string]: Kind };
};

function relationsOf({ fields, relations }: { fields: Record<string, Field>; relations: Record<string, Relation> }): Relations {
  const links = Object.entries(fields).flatMap(([name, field]) => (field.type === "link" ? [[name.replace(/Id$/, ""), field.kind]] : []));
  const needed = Object.entries(fields).flatMap(([name, field]) =>
    field.type === "link" && isDeletedWithLinked(field) ? [[name, field.kind]] : [],
  );
  const others = Object.entries(relations).map(([name, { kind }]) => [name, kind]);
  return {
    leads: Object.fromEntries([...links, ...others]),
    owned: Object.keys(relations).filter((name) => relations[name]!.type === "owned"),
    goesWith: Object.fromEntries(needed),
  };
}

/** Every page needs this of all records, and nothing else: the build works it out and leaves their declarations where they are used. */
export const relations = Object.fromEntries(Object.entries(records).map(([kind, record]) => [kind, relationsOf(record)])) as Record<
  Kind,
  Relations
>;
