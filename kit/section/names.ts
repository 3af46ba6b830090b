import type { TenantModule } from "#common/api.ts";
import { permissionsOf, type Permission } from "#common/permissions/index.ts";
import type { RouteDescriptor } from "#core/feature.ts";

/** Permissions of a page. */
export type Guard = Pick<RouteDescriptor, "permissions" | "compare">;

/**
 * Names of a section. Usually, the key is sufficient: "surveys.results" has the path "/surveys/results", the title
 * "surveys:navMenu.results", and its texts in `results` of the namespace "surveys".
 */
export type SectionNames = {
  key: string;
  /** Path of its pages: "/forms/results". */
  url?: string;
  /** Type of its drafts, which is the same in all clients of the service. Only needed if it differs from the path. */
  draftType?: string;
  /** Name of the id parameter in its routes: "resultId". */
  param?: string;
  /** Translation key of its name in the menu and the window's title: "surveys:navMenu.results". */
  title?: string;
  /** Namespace and prefix of its texts, if they differ from the key. */
  namespace?: string;
  /** Permissions to open the section and its forms. Any of several read permissions is sufficient; without one, the section is open. */
  permissions?: { read?: Permission | readonly Permission[]; write: Permission };
  /** `false` if records cannot be created or edited in a form. */
  hasForm?: boolean;
  /** Required module, or several of which one is sufficient. */
  module?: TenantModule | TenantModule[];
};

/** Derives all names from the key. */
export function namesOf<N extends SectionNames>({ key, ...options }: N) {
  const segments = key.split(".");
  const name = segments.at(-1)!;
  const url = options.url ?? `/${segments.join("/")}`;
  const permissions = options.permissions ?? permissionsOf(key);
  const guard: Guard = permissions.read ? { permissions: [permissions.read].flat(), compare: "some" } : {};
  return {
    /** Suffix of translation keys: "pageTitle.results". */
    name,
    url,
    /** Type of its drafts, which the list of drafts uses to find the form. */
    draftType: options.draftType ?? url.slice(1),
    param: options.param ?? "id",
    title: options.title ?? `${segments[0]}:navMenu.${name}`,
    namespace: options.namespace ?? key,
    permissions,
    /** Permissions for the list, and by default for all other pages. */
    guard,
  };
}
