import { useMemo, type CSSProperties, type ReactNode } from "react";
import type { PeopleSection } from "#core/people.ts";
import { loadNamespaces } from "#core/i18n/translator.ts";
import { registry } from "#core/registry.ts";
import { noop } from "#core/requests/errors.ts";
import { loadPeopleExtensions, usePeopleExtensions, type Person, type PersonCardExtension } from "./peopleExtensions.ts";
import { insertAfter } from "./insertAfter.ts";

/**
 * Loads cards and texts, so that the profile appears at once. Pages with a profile export it for `waitUntilReady`. Cards that fail to load are
 * added later.
 */
export const ready = () => Promise.all([loadPeopleExtensions(), loadNamespaces(...(registry.people?.texts ?? []))]).catch(noop);

/** Card of a person's profile. */
export type ProfileCard<T> = {
  /** Name by which other cards refer to this one as their predecessor. Defaults to `property`. */
  name?: string;
  /** Name of the card above this one in its column on wide screens, if another card precedes it in the single column of phones. */
  afterInColumn?: string;
  /** Hidden on phones. */
  isWideOnly?: boolean;
  /** Placed in the narrow column. */
  isInSidebar?: boolean;
  /** Property that the viewer needs permission to read. */
  property?: string;
  render: (item: T) => ReactNode;
};

type PositionedCard<T> = ProfileCard<T> & { position: number };
type ColumnProps<T> = { cards: PositionedCard<T>[]; item: T };

const Column = <T,>({ cards, item }: ColumnProps<T>) => (
  // On phones, both columns are merged.
  <div className="grid min-w-0 gap-2 max-sm:contents">
    {cards.map(({ name, property, position, isWideOnly, render }) => (
      <div
        key={name ?? property}
        style={{ "--place": position } as CSSProperties}
        className={`min-w-0 empty:hidden ${isWideOnly ? "max-sm:hidden" : "max-sm:order-(--place)"}`}
      >
        {render(item)}
      </div>
    ))}
  </div>
);

const namesOf = ({ name, property }: Pick<ProfileCard<never>, "name" | "property">) => [name ?? property];

/** Returns the cards in the order of the columns on wide screens, each with its position in the single column of phones. */
export function positionCards<T extends Person>(
  section: PeopleSection,
  cards: ProfileCard<T>[],
  added: PersonCardExtension[],
): PositionedCard<T>[] {
  const addedCards = added.map(
    ({ after, render, ...card }) =>
      [after[section]!, { ...card, render: (person: T) => render(person, section) }] as [string, ProfileCard<T>],
  );
  const phoneOrder = insertAfter(cards, addedCards, namesOf);
  const positioned = phoneOrder.map((card, index): PositionedCard<T> => ({ ...card, position: index + 1 }));
  const movedInColumn = positioned.flatMap((card) => (card.afterInColumn ? [[card.afterInColumn, card] as const] : []));
  const others = positioned.filter(({ afterInColumn }) => !afterInColumn);
  return insertAfter(others, movedInColumn, namesOf);
}

type ProfileColumnsProps<T> = {
  section: PeopleSection;
  /** Cards of the section, in the order of phones. */
  cards: ProfileCard<T>[];
  item: T;
  canRead: (property: string) => boolean;
};

/** Profile of a person: a wide and a narrow column, merged on phones. Cards of other features are inserted between the section's own. */
export function ProfileColumns<T extends Person>({ section, cards, item, canRead }: ProfileColumnsProps<T>) {
  const added = usePeopleExtensions("cards", section);
  const all = useMemo(() => positionCards(section, cards, added), [section, cards, added]);
  const shown = all.filter(({ property }) => !property || canRead(property));
  return (
    <div className="grid items-start gap-2 sm:grid-cols-[minmax(0,2fr)_minmax(0,1fr)]">
      <Column cards={shown.filter(({ isInSidebar }) => !isInSidebar)} item={item} />
      <Column cards={shown.filter(({ isInSidebar }) => isInSidebar)} item={item} />
    </div>
  );
}
