import { useCallback, useState } from "react";
import type { Id } from "#common/api.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { CommentsSideBar } from "#features/comments/public.ts";

/** Everybody who can read the wall can comment and delete their own comments. */
const talking = { canWrite: true, canOtherDelete: false };

/** Shows the comments of one post beside its wall. Clicking its button again closes them, and so does deleting the post. */
export function usePostTalk(load: (id: Id) => unknown, remove: (id: Id) => Promise<unknown>) {
  const [open, setOpen] = useState<Id | null>(null);
  const isThere = useAppSelector(({ records }) => !!open && !!records.post?.[open]);
  if (open && !isThere) setOpen(null);
  const toggle = useCallback((id: Id) => setOpen((shown) => (shown === id ? null : id)), []);
  // the page that deletes a post receives no event about it
  const erase = useCallback(
    async (id: Id) => {
      if (await remove(id)) setOpen((shown) => (shown === id ? null : shown));
    },
    [remove],
  );
  const bar = open && (
    <CommentsSideBar
      key={open}
      open
      onClose={() => setOpen(null)}
      entityType="posts"
      entityId={open}
      withFiles={false}
      permissions={talking}
      onAdd={load}
      onDelete={load}
    />
  );
  return { open, toggle, erase, bar };
}
