import { createContext } from "react";
import type { GenericSchema } from "valibot";
import type { PeopleSection } from "#core/people.ts";
import { noop } from "#core/requests/errors.ts";
import type { PermissionQuery } from "#core/session/can.ts";
import { withFormRules, type FormError } from "../../form/formRules.ts";
import { loadedExtensions, loadFormExtensions, type Person, type PredecessorsBySection } from "../peopleExtensions.ts";
import { insertAfter } from "../insertAfter.ts";
import type { PersonCard } from "./cards.tsx";

type Access = { canEdit: (property: string) => boolean; can: (query: PermissionQuery) => boolean };

/** Card that a feature adds to the forms of people. */
export type PersonFormCardExtension = PersonCard<any, Access> & {
  /** Forms that contain the card, each with the field of its preceding card. */
  after: PredecessorsBySection;
  /** Additional form values: their defaults, and how to read them from a person. Copies start with the defaults of unique ones. */
  values?: Record<string, { empty: unknown; of: (person: Person) => unknown; isUnique?: boolean }>;
  /** Returns the validation rules of the additional form values. */
  errors?: (values: any) => FormError[];
};

declare module "#core/people.ts" {
  interface PeopleExtensions {
    formCards: PersonFormCardExtension[];
  }
}

/** Loads the added cards before the form renders, because a form without them would look complete. */
export const ready = () => loadFormExtensions().catch(noop);

/** Returns the cards of a form, including those of features. */
export const withFormExtensions = <C extends PersonCard<any, any>>(section: PeopleSection, cards: C[]) =>
  insertAfter<C>(
    cards,
    loadedExtensions("formCards", section).map((extension) => [extension.after[section]!, extension as unknown as C]),
    ({ properties }) => properties,
  );

const valuesOf = (section: PeopleSection) => loadedExtensions("formCards", section).flatMap(({ values = {} }) => Object.entries(values));

/** Returns the default values of the added cards. */
export const emptyExtensionValues = (section: PeopleSection) =>
  Object.fromEntries(valuesOf(section).map(([name, { empty }]) => [name, empty]));
/** Returns a person's values of the added cards, or those of a copy. */
export const extensionValues = (section: PeopleSection, person: Person, isCopy = false) =>
  Object.fromEntries(valuesOf(section).map(([name, { of, empty, isUnique }]) => [name, isCopy && isUnique ? empty : of(person)]));

/** Adds the validation rules of the added cards. */
export const withExtensionRules = <V>(section: PeopleSection, schema: GenericSchema<V, V>) =>
  withFormRules<V>(schema, (values) => loadedExtensions("formCards", section).flatMap(({ errors }) => errors?.(values) ?? []));

/** The edited person; undefined when creating one. */
export const EditedPerson = createContext<Person | undefined>(undefined);
