import type { ReactNode } from "react";
import type { Permission } from "#common/permissions/index.ts";

/** Those whose pages features add to: employees, candidates, and whoever has signed in. */
export type PeopleSection = "users" | "candidates" | "profile";

/** A page below somebody's address: "/users/:id/forms". */
export type PersonPage = {
  path: string;
  element: ReactNode;
  /** Below whose address, and who may open it there. */
  of: { [S in PeopleSection]?: { permissions?: Permission[]; compare?: "every" | "some" } };
};

/** What else can be added where people are shown, by the names of a module's exports. Who draws it declares it here. */
export interface PeopleParts {}

type PartsLoader = () => Promise<Partial<PeopleParts>>;
export type PeopleAdditions = {
  pages?: PersonPage[];
  /** Whose words stand on the cards of a page. They come with it, or each card in turn would wait for its own. */
  texts?: string[];
  /** What pages and menus show. It loads with the first of them. */
  parts?: PartsLoader[];
  /** What is filled in or chosen. It loads with the first form or filter, so that a page of somebody comes without fields. */
  fields?: PartsLoader[];
};
