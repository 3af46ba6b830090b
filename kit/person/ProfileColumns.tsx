import { useMemo, type CSSProperties, type ReactNode } from "react";
import type { PeopleSection } from "#core/people.ts";
import { loadNamespaces } from "#core/i18n/translator.ts";
import { registry } from "#core/registry.ts";
import { noop } from "#core/requests/errors.ts";
import { loadPeopleParts, usePeopleParts, type Person, type PersonCardPart } from "./peopleParts.ts";
import { insertAfter } from "./placeAfter.ts";

/** Loads cards and texts before rendering, so that the profile appears at once. Cards that fail to load are added later. */
export const ready = () => Promise.all([loadPeopleParts(), loadNamespaces(...(registry.people?.texts ?? []))]).catch(noop);

/** Card of a person's profile. */
export type ProfileCard<T> = {
  /** Name for `after`. Defaults to the property that it reads. */
  name?: string;
  /** Predecessor in its own column, if it differs from that in the single column of phones. */
  afterInColumn?: string;
  /** Hidden on phones. */
  isWideOnly?: boolean;
  /** Placed in the narrow column. */
  isBeside?: boolean;
  /** Property that the viewer needs permission to read. */
  reads?: string;
  draw: (item: T) => ReactNode;
};

type Placed<T> = ProfileCard<T> & { place: number };
type ColumnProps<T> = { pieces: Placed<T>[]; item: T };

const Column = <T,>({ pieces, item }: ColumnProps<T>) => (
  // On phones, both columns are merged.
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

/** Returns the cards in column order, each with its position in the merged column. */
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
  /** Cards of the section, in the order of phones. */
  pieces: ProfileCard<T>[];
  item: T;
  canRead: (property: string) => boolean;
};

/** Profile of a person: a wide and a narrow column, merged on phones. Cards of other features are inserted between the section's own. */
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
