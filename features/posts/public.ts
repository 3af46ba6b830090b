import { lazyNamed } from "#core/lazy.ts";

export { PostsList, type PostsListProps } from "./wall/PostsList.tsx";
export { usePostTalk } from "./wall/usePostTalk.tsx";
export { usePostOperations, type PostEntry } from "./store.ts";
/** The form of a post and its page, which bring the code of forms along. */
export const PostsForm = lazyNamed(() => import("./form/PostsForm.tsx"), "PostsForm");
export const PostFormPage = lazyNamed(() => import("./form/PostFormPage.tsx"), "PostFormPage");
