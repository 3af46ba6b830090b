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

/** A card that a feature adds to the forms of people. */
export type PersonFormCardPart = PersonCard<any, Access> & {
  /** In whose form it stands, and after which card there: the one with this member. */
  after: PositionsBySection;
  /** What the form holds for it besides its own members: what a new person has there, and what a known one. What nobody else can have, a copy does not get. */
  holds?: Record<string, { empty: unknown; of: (person: Person) => unknown; isUnique?: boolean }>;
  /** What can be wrong with these. */
  faults?: (values: any) => FormError[];
};

declare module "#core/people.ts" {
  interface PeopleParts {
    formCards: PersonFormCardPart[];
  }
}

/** A form that lacked a card would look as if there was nothing to fill in. */
export const ready = () => loadPeopleFields().catch(noop);

/** The cards of a person's form, with those that features add. */
export const withFormParts = <C extends PersonCard<any, any>>(section: PeopleSection, cards: C[]) =>
  insertAfter<C>(
    cards,
    loadedParts("formCards", section).map((part) => [part.after[section]!, part as unknown as C]),
    ({ properties }) => properties,
  );

const holdsOf = (section: PeopleSection) => loadedParts("formCards", section).flatMap(({ holds = {} }) => Object.entries(holds));

/** What a new person has in the members that these cards bring. */
export const emptyParts = (section: PeopleSection) => Object.fromEntries(holdsOf(section).map(([name, { empty }]) => [name, empty]));
/** What a known person has there, or somebody who is made like that person. */
export const partsOfPerson = (section: PeopleSection, person: Person, isCopy = false) =>
  Object.fromEntries(holdsOf(section).map(([name, { of, empty, isUnique }]) => [name, isCopy && isUnique ? empty : of(person)]));

/** The rules of a person's form, with those of these cards. */
export const withPartRules = <V>(section: PeopleSection, schema: GenericSchema<V, V>) =>
  withFormRules<V>(schema, (values) => loadedParts("formCards", section).flatMap(({ faults }) => faults?.(values) ?? []));

/** Whose record the form changes; nobody's where a new one is made. */
export const EditedPerson = createContext<Person | undefined>(undefined);
