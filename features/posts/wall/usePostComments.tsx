import { useCallback, useState } from "react";
import type { Id } from "#common/api.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { CommentsSideBar } from "#features/comments/public.ts";

/** Everybody who can read the wall can comment and delete their own comments. */
const commentPermissions = { canWrite: true, canDeleteOthers: false };

/** Shows the comments of one post beside its wall. Clicking its button again closes them, and so does deleting the post. */
export function usePostComments(load: (id: Id) => unknown, remove: (id: Id) => Promise<unknown>) {
  const [openId, setOpenId] = useState<Id | null>(null);
  const exists = useAppSelector(({ records }) => !!openId && !!records.post?.[openId]);
  if (openId && !exists) setOpenId(null);
  const toggle = useCallback((id: Id) => setOpenId((shown) => (shown === id ? null : id)), []);
  // the page that deletes a post receives no event about it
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
      onAdd={load}
      onDelete={load}
    />
  );
  return { openId, toggle, removePost, sidebar };
}
