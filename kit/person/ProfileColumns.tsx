import { useMemo, type CSSProperties, type ReactNode } from "react";
import type { PeopleSection } from "#core/people.ts";
import { loadNamespaces } from "#core/i18n/translator.ts";
import { registry } from "#core/registry.ts";
import { noop } from "#core/requests/errors.ts";
import { loadPeopleParts, usePeopleParts, type Person, type PersonCardPart } from "./peopleParts.ts";
import { insertAfter } from "./placeAfter.ts";

/** A profile is drawn whole at once; what could not be fetched joins later. */
export const ready = () => Promise.all([loadPeopleParts(), loadNamespaces(...(registry.people?.texts ?? []))]).catch(noop);

/** One of the cards that tell of a person. */
export type ProfileCard<T> = {
  /** What others call it: the member that it reads, unless said otherwise. */
  name?: string;
  /** After which one it stands in its own column, where that is another than in a single one. */
  afterInColumn?: string;
  /** Phones, where all pieces stand in one column, do not show it. */
  isWideOnly?: boolean;
  /** It stands in the narrow column. */
  isBeside?: boolean;
  /** A member of the record that the viewer must be allowed to read. */
  reads?: string;
  draw: (item: T) => ReactNode;
};

type Placed<T> = ProfileCard<T> & { place: number };
type ColumnProps<T> = { pieces: Placed<T>[]; item: T };

const Column = <T,>({ pieces, item }: ColumnProps<T>) => (
  // on a phone the pieces of both columns stand in one
  <div className="grid min-w-0 gap-2 max-sm:contents">
    {pieces.map(({ name, reads, place, isWideOnly, draw }) => (
      <div
        key={name ?? reads}
        style={{ "--place": place } as CSSProperties}
        className={`min-w-0 empty:hidden ${isWideOnly ? "max-sm:hidden" : "max-sm:order-(--place)"}`}
      >
        {draw(item)}
      </div>
    ))}
  </div>
);

const namesOf = ({ name, reads }: Pick<ProfileCard<never>, "name" | "reads">) => [name ?? reads];

/** The pieces as the columns have them, each with its place where all stand in one. */
export function arrange<T extends Person>(section: PeopleSection, pieces: ProfileCard<T>[], added: PersonCardPart[]): Placed<T>[] {
  const others = added.map(
    ({ after, draw, ...part }) => [after[section]!, { ...part, draw: (person: T) => draw(person, section) }] as [string, ProfileCard<T>],
  );
  const all = insertAfter(pieces, others, namesOf).map((piece, index): Placed<T> => ({ ...piece, place: index + 1 }));
  const moved = all.flatMap((piece) => (piece.afterInColumn ? [[piece.afterInColumn, piece] as const] : []));
  return insertAfter(
    all.filter(({ afterInColumn }) => !afterInColumn),
    moved,
    namesOf,
  );
}

type ProfileColumnsProps<T> = {
  section: PeopleSection;
  /** What the section has itself, in the order of a phone. */
  pieces: ProfileCard<T>[];
  item: T;
  canRead: (property: string) => boolean;
};

/**
 * All that the viewer may know of a person: a wide column, a narrow one beside it, and on a phone a single one. What features
 * add stands among the section's own pieces.
 */
export function ProfileColumns<T extends Person>({ section, pieces, item, canRead }: ProfileColumnsProps<T>) {
  const added = usePeopleParts("cards", section);
  const all = useMemo(() => arrange(section, pieces, added), [section, pieces, added]);
  const shown = all.filter(({ reads }) => !reads || canRead(reads));
  return (
    <div className="grid items-start gap-2 sm:grid-cols-[minmax(0,2fr)_minmax(0,1fr)]">
      <Column pieces={shown.filter(({ isBeside }) => !isBeside)} item={item} />
      <Column pieces={shown.filter(({ isBeside }) => isBeside)} item={item} />
    </div>
  );
}
