/*
 * Puts the comments of a record into a drawer that is rendered through a portal into the app
 * layout, outside the page's own elements. The thread is loaded lazily, and dialogs can use it
 * without the drawer.
 */
import { Suspense } from "react";
import { createPortal } from "react-dom";
import { useTranslation } from "react-i18next";
import { lazyNamed } from "#core/lazy.ts";
import { PageWithDrawer } from "#kit/page/PageWithDrawer.tsx";
import { useWasOpen } from "#kit/page/useWasOpen.ts";
import { useThreadPreload } from "./store.ts";
import type { CommentsThreadProps } from "./types.ts";

/** The comments without a frame, for dialogs. */
export const CommentsThread = lazyNamed(() => import("./CommentsThread.tsx"), "CommentsThread");

type CommentsSideBarProps = CommentsThreadProps & { open: boolean; onClose: () => void };

/** Shows comments beside the page of their record. They are counted before the bar is opened. */
export function CommentsSideBar(props: CommentsSideBarProps) {
  // Called before the conditions below, so the preload does not depend on the bar having been
  // opened.
  useThreadPreload(props);
  const wasOpen = useWasOpen(props.open);
  // Nothing is rendered if the page has no element with this id.
  const frame = document.getElementById("app-layout-wrapper");
  return (
    wasOpen &&
    frame &&
    createPortal(
      <Suspense>
        <Bar {...props} />
      </Suspense>,
      frame,
    )
  );
}

/**
 * The thread is mounted only while `open` is true, so closing the drawer discards its local state,
 * such as which comment is being edited.
 */
function Bar({ open, onClose, ...thread }: CommentsSideBarProps) {
  const { t } = useTranslation("comments");
  return (
    <PageWithDrawer
      open={open}
      onClose={onClose}
      title={t("comments:components.sideBar.title")}
      anchor="right"
      size="large"
      isSticky
      isOverflow={false}
      isOverflowHiddenContent
      disablePadding
      isVariantTemporary
      isMountedOnOpen
    >
      {open && <CommentsThread {...thread} />}
    </PageWithDrawer>
  );
}
