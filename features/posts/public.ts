import { lazyNamed } from "#core/lazy.ts";

export { PostsList } from "./wall/PostsList.tsx";
export { useNewPosts } from "./wall/useNewPosts.ts";
export { usePostTalk } from "./wall/usePostTalk.tsx";
export { usePostOperations } from "./store.ts";
/** The page on which a post is written, which brings the code of forms along. */
export const PostFormPage = lazyNamed(() => import("./form/PostFormPage.tsx"), "PostFormPage");
