import { lazyNamed } from "#core/lazy.ts";

export { PostsList } from "./wall/PostsList.tsx";
export { useNewPosts } from "./wall/useNewPosts.ts";
export { usePostComments } from "./wall/usePostComments.tsx";
export { setWallPath, usePostOperations } from "./store.ts";
/** The page that edits a post, loaded on demand with the code of forms. */
export const PostFormPage = lazyNamed(() => import("./form/PostFormPage.tsx"), "PostFormPage");
