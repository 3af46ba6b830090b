export { CommentsButton } from "./CommentsButton.tsx";
export { CommentsSideBar, CommentsThread } from "./CommentsSideBar.tsx";
export { useCommentsTotal, useLoadedThread } from "./store.ts";
export type { CommentsAccess, CommentsThreadProps } from "./types.ts";
export { useCommentsBeside } from "./useCommentsBeside.tsx";
