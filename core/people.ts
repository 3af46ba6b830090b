import type { ReactNode } from "react";
import type { Permission } from "#common/permissions/index.ts";

/** Sections whose pages other features can extend: employees, candidates and the own profile. */
export type PeopleSection = "users" | "candidates" | "profile";

/** Page below a person's URL, such as "/users/:id/forms". */
export type PersonPage = {
  path: string;
  element: ReactNode;
  /** Sections that have the page, with the permissions to open it. */
  sections: { [S in PeopleSection]?: { permissions?: Permission[]; compare?: "every" | "some" } };
};

/** Exports that an extension module can have, such as `cards`. Each is declared in the module that renders it. */
export interface PeopleExtensions {}

type ExtensionsLoader = () => Promise<Partial<PeopleExtensions>>;
export type PeopleAdditions = {
  pages?: PersonPage[];
  /** Namespaces of the cards' texts, loaded with the page. */
  texts?: string[];
  /** Modules with cards and commands, loaded with the first page or menu that shows them. */
  extensions?: ExtensionsLoader[];
  /** Modules with content for forms and filters, loaded separately to keep pages small. */
  fields?: ExtensionsLoader[];
};
