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

/** The other parts load with the first page that shows any. */
export type PeopleAdditions = { pages?: PersonPage[]; parts?: (() => Promise<Partial<PeopleParts>>)[] };
