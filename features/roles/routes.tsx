/*
 * Connects the role pages to their routes; the four components share one import function, so they
 * come from the same module, loaded on demand.
 */
import { lazyNamed } from "#core/lazy.ts";
import { dictionaryRoutes } from "#kit/section/dictionaryRoutes.tsx";

const pages = () => import("./pages.tsx");
const Root = lazyNamed(pages, "RolesRouteRoot");
const List = lazyNamed(pages, "RolesListPage");
const Create = lazyNamed(pages, "RolesCreatePage");
const Edit = lazyNamed(pages, "RolesEditPage");

export const rolesRoutes = dictionaryRoutes("roles", { root: <Root />, list: <List />, create: <Create />, edit: <Edit /> });
