export { CommentsButton } from "./CommentsButton.tsx";
export { CommentsSideBar, CommentsThread } from "./CommentsSideBar.tsx";
export { useCommentsTotal, useLoadedThread } from "./store.ts";
export { useCommentsDrawer } from "./useCommentsDrawer.tsx";
