import { useMemo, useState } from "react";
import type { Id } from "#common/api.ts";
import { useCan } from "#core/session/useAuth.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { CommentsIcon, useCommentsLabel } from "./CommentsButton.tsx";
import { CommentsSideBar } from "./CommentsSideBar.tsx";
import { useCommentsTotal } from "./store.ts";

/** Returns the comments button for a page's header, and the comments bar. Both are hidden from users who cannot read the comments. */
export function useCommentsDrawer(section: "users" | "candidates" | "vacancies", id: Id | undefined, isAvailable = true) {
  const can = useCan();
  const [isOpen, setOpen] = useState(false);
  const total = useCommentsTotal(id);
  const text = useCommentsLabel(total);
  const show = isAvailable && can(`${section}.comments.read`);

  const command = useMemo((): ActionsMenuItem => {
    const action = () => setOpen((before) => !before);
    // `separate`: a button of its own in windows of this width or more, otherwise an entry of the menu
    return { type: "action", text, tooltip: text, icon: <CommentsIcon total={total} />, show, separate: "md", action };
  }, [text, show, total]);
  const sideBar = show && id && (
    <CommentsSideBar
      open={isOpen}
      onClose={() => setOpen(false)}
      entityType={section}
      entityId={id}
      permissions={{ canWrite: can(`${section}.comments.write`), canOtherDelete: can(`${section}.comments.other.delete`) }}
    />
  );
  return { command, sideBar };
}
