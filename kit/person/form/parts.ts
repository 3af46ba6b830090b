import { createContext } from "react";
import type { GenericSchema } from "valibot";
import type { PeopleSection } from "#core/people.ts";
import { noop } from "#core/requests/errors.ts";
import type { PermissionQuery } from "#core/session/can.ts";
import { withFormRules, type FormError } from "../../form/jointRules.ts";
import { loadedParts, loadPeopleFields, type Person, type PositionsBySection } from "../peopleParts.ts";
import { insertAfter } from "../placeAfter.ts";
import type { PersonCard } from "./cards.tsx";

type Access = { canEdit: (property: string) => boolean; can: (query: PermissionQuery) => boolean };

/** Card that a feature adds to the forms of people. */
export type PersonFormCardPart = PersonCard<any, Access> & {
  /** Forms that contain the card, each with the field of its preceding card. */
  after: PositionsBySection;
  /** Additional form values: their defaults, and how to read them from a person. Copies omit unique ones. */
  holds?: Record<string, { empty: unknown; of: (person: Person) => unknown; isUnique?: boolean }>;
  /** Returns the validation rules of these values. */
  faults?: (values: any) => FormError[];
};

declare module "#core/people.ts" {
  interface PeopleParts {
    formCards: PersonFormCardPart[];
  }
}

/** Waits for the cards, because a form without them would look complete. */
export const ready = () => loadPeopleFields().catch(noop);

/** Returns the cards of a form, including those of features. */
export const withFormParts = <C extends PersonCard<any, any>>(section: PeopleSection, cards: C[]) =>
  insertAfter<C>(
    cards,
    loadedParts("formCards", section).map((part) => [part.after[section]!, part as unknown as C]),
    ({ properties }) => properties,
  );

const holdsOf = (section: PeopleSection) => loadedParts("formCards", section).flatMap(({ holds = {} }) => Object.entries(holds));

/** Returns the default values of the added cards. */
export const emptyParts = (section: PeopleSection) => Object.fromEntries(holdsOf(section).map(([name, { empty }]) => [name, empty]));
/** Returns a person's values of the added cards, or those of a copy. */
export const partsOfPerson = (section: PeopleSection, person: Person, isCopy = false) =>
  Object.fromEntries(holdsOf(section).map(([name, { of, empty, isUnique }]) => [name, isCopy && isUnique ? empty : of(person)]));

/** Adds the validation rules of the added cards. */
export const withPartRules = <V>(section: PeopleSection, schema: GenericSchema<V, V>) =>
  withFormRules<V>(schema, (values) => loadedParts("formCards", section).flatMap(({ faults }) => faults?.(values) ?? []));

/** The edited person; undefined when creating one. */
export const EditedPerson = createContext<Person | undefined>(undefined);
