import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";

const load = () => import("./form/pages.tsx");
const [PostsCreatePage, PostsEditPage] = [lazyNamed(load, "PostsCreatePage"), lazyNamed(load, "PostsEditPage")];
const permissions: RouteDescriptor["permissions"] = ["posts.module.write"];

/** A post has a form but no page of its own. */
export const formRoutes: RouteDescriptor[] = [
  { path: "new", element: <PostsCreatePage />, permissions },
  { path: ":id/edit", element: <PostsEditPage />, permissions },
];
