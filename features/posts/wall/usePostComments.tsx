import { useCallback, useState } from "react";
import type { Id } from "#common/api.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { CommentsSideBar } from "#features/comments/public.ts";

/** Everybody who can read the wall can comment and delete their own comments. */
const commentPermissions = { canWrite: true, canOtherDelete: false };

/** Shows the comments of one post beside the wall. They close after a second click on the same button, and when the post is deleted. */
export function usePostComments(reloadPost: (id: Id) => unknown, remove: (id: Id) => Promise<unknown>) {
  const [openId, setOpenId] = useState<Id | null>(null);
  // closes the comments of a post that others have deleted
  const isDeleted = useAppSelector(({ records }) => !!openId && !records.post?.[openId]);
  if (isDeleted) setOpenId(null);
  const toggle = useCallback((id: Id) => setOpenId((shown) => (shown === id ? null : id)), []);
  // a post deleted by the user stays in the store, so `isDeleted` does not close its comments
  const removePost = useCallback(
    async (id: Id) => {
      if (await remove(id)) setOpenId((shown) => (shown === id ? null : shown));
    },
    [remove],
  );
  const sidebar = openId && (
    <CommentsSideBar
      key={openId}
      open
      onClose={() => setOpenId(null)}
      entityType="posts"
      entityId={openId}
      withFiles={false}
      permissions={commentPermissions}
      onAdd={reloadPost}
      onDelete={reloadPost}
    />
  );
  return { openId, toggle, removePost, sidebar };
}
