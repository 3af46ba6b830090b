import type { CSSProperties, ReactNode } from "react";
import type { PeopleSection } from "#core/people.ts";
import { loadNamespaces } from "#core/i18n/translator.ts";
import { registry } from "#core/registry.ts";
import { noop } from "#core/requests/errors.ts";
import { loadPeopleParts, usePeopleParts, type Person } from "./peopleParts.ts";

/** A profile is drawn whole at once; what could not be fetched joins later. */
export const ready = () => Promise.all([loadPeopleParts(), loadNamespaces(...(registry.people?.texts ?? []))]).catch(noop);

/** One of the cards that tell of a person. */
export type ProfilePiece<T> = {
  /** Its place where all pieces stand in one column. Without one it is not shown there. */
  place?: number;
  /** Its place in its own column, where that is another. */
  at?: number;
  /** It stands in the narrow column. */
  isBeside?: boolean;
  /** A member of the record that the viewer must be allowed to read. */
  reads?: string;
  draw: (item: T) => ReactNode;
};

type ColumnProps<T> = { pieces: ProfilePiece<T>[]; item: T };

const Column = <T,>({ pieces, item }: ColumnProps<T>) => (
  // on a phone the pieces of both columns stand in one
  <div className="grid min-w-0 gap-2 max-sm:contents">
    {pieces.map(({ place, draw }, index) => (
      <div
        key={index}
        style={{ "--place": place } as CSSProperties}
        className={`min-w-0 empty:hidden ${place ? "max-sm:order-(--place)" : "max-sm:hidden"}`}
      >
        {draw(item)}
      </div>
    ))}
  </div>
);

type ProfileColumnsProps<T> = ColumnProps<T> & { section: PeopleSection; mayRead: (member: string) => boolean };

const order = ({ at, place = 0 }: ProfilePiece<never>) => at ?? place;

/**
 * All that the viewer may know of a person: a wide column, a narrow one beside it, and on a phone a single one. What features
 * add stands among the section's own pieces.
 */
export function ProfileColumns<T extends Person>({ section, pieces, item, mayRead }: ProfileColumnsProps<T>) {
  const added = usePeopleParts("cards", section).map(({ of, draw, ...part }): ProfilePiece<T> => ({
    ...part,
    place: of[section],
    draw: (person) => draw(person, section),
  }));
  const shown = [...pieces, ...added].filter(({ reads }) => !reads || mayRead(reads)).toSorted((one, other) => order(one) - order(other));
  return (
    <div className="grid items-start gap-2 sm:grid-cols-[minmax(0,2fr)_minmax(0,1fr)]">
      <Column pieces={shown.filter(({ isBeside }) => !isBeside)} item={item} />
      <Column pieces={shown.filter(({ isBeside }) => isBeside)} item={item} />
    </div>
  );
}
