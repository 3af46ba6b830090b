export { CommentsButton } from "./CommentsButton.tsx";
export { CommentsSideBar, CommentsThread } from "./CommentsSideBar.tsx";
export { useCommentsTotal, useThreadPreload } from "./store.ts";
export { useCommentsDrawer } from "./useCommentsDrawer.tsx";
