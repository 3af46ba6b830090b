/*
 * Adds the pages for people and posts below a group's address, and loads their code only when it
 * is needed. Pages that live in one module share one import function.
 */
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";

const people = () => import("./people/GroupPeoplePage.tsx");
/**
 * The strings must match the export names of the module. The order matters too, since the pair is
 * taken apart by position.
 */
const [Members, Heads] = [lazyNamed(people, "GroupsMembersPage"), lazyNamed(people, "GroupsHeadsPage")];
const posts = () => import("./wall/postPages.tsx");
/**
 * Both post pages come from one module, so opening the first also brings the code of the second.
 */
const [NewPost, EditPost] = [lazyNamed(posts, "GroupsPostCreatePage"), lazyNamed(posts, "GroupsPostEditPage")];

/** Additional routes of a group. */
export const groupRoutes: RouteDescriptor[] = [
  { path: ":id/members", element: <Members />, permissions: ["groups.information.assign"] },
  { path: ":id/heads", element: <Heads />, permissions: ["groups.information.assign"] },
  // the service checks who may post
  { path: ":id/posts/new", element: <NewPost /> },
  { path: ":id/posts/:postId/edit", element: <EditPost /> },
];
