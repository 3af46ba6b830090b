import type { Field, Relation } from "#common/record.ts";
import { records, type Kind } from "#common/records/index.ts";

/** Where the members of a record lead, and which of them hold rows that belong to it alone. */
type Relations = { leads: { [member: string]: Kind }; owned: string[] };

function relationsOf({ fields, relations }: { fields: Record<string, Field>; relations: Record<string, Relation> }): Relations {
  const links = Object.entries(fields).flatMap(([name, field]) => (field.type === "link" ? [[name.replace(/Id$/, ""), field.kind]] : []));
  const others = Object.entries(relations).map(([name, { kind }]) => [name, kind]);
  return {
    leads: Object.fromEntries([...links, ...others]),
    owned: Object.keys(relations).filter((name) => relations[name]!.type === "owned"),
  };
}

/** Every page needs this of all records, and nothing else: the build works it out and leaves their declarations where they are used. */
export const relations = Object.fromEntries(Object.entries(records).map(([kind, record]) => [kind, relationsOf(record)])) as Record<
  Kind,
  Relations
>;
