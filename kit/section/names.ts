import type { TenantModule } from "#common/api.ts";
import { permissionsOf, type Permission } from "#common/permissions/index.ts";
import type { RouteDescriptor } from "#core/feature.ts";

/** Who may see a page. */
export type Guard = Pick<RouteDescriptor, "permissions" | "compare">;

/**
 * What a section goes by. The key alone is enough for most: "surveys.results" lies at "/surveys/results", is called
 * by the text "surveys:navMenu.results", and finds the words that the kit asks for under `results` in the texts of "surveys".
 */
export type SectionNames = {
  key: string;
  /** Where its pages lie: "/forms/results". */
  address?: string;
  /** What stands for the id in its addresses: "resultId". */
  param?: string;
  /** Its name in the menu and in the window's title: "surveys:navMenu.results". */
  title?: string;
  /** Where its words stand, if not where the key says: the feature, and the member of its texts. */
  words?: string;
  /** What lets somebody in, and what to the forms. One of several keys to read is enough; without any everybody comes in. */
  permissions?: { read?: Permission | readonly Permission[]; write: Permission };
  /** False where nobody adds or changes records by a form. */
  hasForm?: boolean;
  /** The company must have this module, or one of these. */
  module?: TenantModule | TenantModule[];
};

/** Lays out what follows from the key. */
export function namesOf<N extends SectionNames>({ key, ...own }: N) {
  const pieces = key.split(".");
  const name = pieces.at(-1)!;
  const address = own.address ?? `/${pieces.join("/")}`;
  const permissions = own.permissions ?? permissionsOf(key);
  const gate: Guard = permissions.read ? { permissions: [permissions.read].flat(), compare: "some" } : {};
  return {
    /** As the names of texts have it: "pageTitle.results". */
    name,
    address,
    /** The type of its drafts, by which their list finds the way back. */
    drafts: address.slice(1),
    param: own.param ?? "id",
    title: own.title ?? `${pieces[0]}:navMenu.${name}`,
    words: own.words ?? key,
    permissions,
    /** Who may see the list, and mostly all else. */
    gate,
  };
}
