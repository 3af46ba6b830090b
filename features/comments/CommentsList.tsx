/*
 * Renders the comments of a record in a virtualized list, with a button that returns to the end.
 * The store supplies the loading state, and the scrolling hook supplies the rows, the refs and the
 * reaction to scrolling. This component holds the id of the edited comment, works out the rights
 * for each row and handles deletion. The callbacks given to the rows are kept stable because the
 * rows are memoized.
 */
import { ArrowDownRegular } from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import { useCallback, useState } from "react";
import { useTranslation } from "react-i18next";
import { Virtualizer } from "virtua";
import type { Id } from "#common/api.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { CommentItem } from "./CommentItem.tsx";
import type { Destination } from "./scrolling.ts";
import { useComments, useThread, type CommentThread } from "./store.ts";
import type { CommentsAccess } from "./types.ts";
import { useCommentsScroll } from "./useCommentsScroll.ts";

/**
 * One shared array, so that the prop does not change on each render while nothing is edited.
 */
const none: number[] = [];

type CommentsListProps = {
  thread: CommentThread;
  permissions: CommentsAccess;
  /** Where to scroll. Each new object scrolls again, even if its values are the same. */
  destination: Destination;
  onDelete?: ((entityId: Id) => void) | undefined;
};

/** Shows the comments on a record, newest at the bottom. */
export function CommentsList({ thread, permissions, destination, onDelete }: CommentsListProps) {
  const { t } = useTranslation("comments");
  const { id: ownId } = useAuth();
  const { load, remove } = useComments();
  const { positions, status, isLoaded } = useThread(thread.entityId);
  const { comments, isShifted, list, box, updateView, isFarFromEnd, scrollToEnd } = useCommentsScroll(thread, destination);
  const [editedId, setEditedId] = useState<Id | null>(null);

  // The callback below depends on these two values and not on `thread`, so a new object for the
  // same record does not change `removeOne` and render each comment again.
  const { entityType, entityId } = thread;
  const removeOne = useCallback(
    async (id: Id) => {
      // If the comment was not removed, neither `onDelete` nor the focus is touched.
      if (!(await remove({ entityType, entityId }, id))) return;
      onDelete?.(entityId);
      // the focus was in the comment that disappears; without another one, the keyboard would continue at the start of the page
      requestAnimationFrame(() => {
        // The browser falls back to the body when the focused element disappears. Focus that is
        // already elsewhere is left alone, and `preventScroll` keeps the reading position.
        if (document.activeElement === document.body) box.current?.focus({ preventScroll: true });
      });
    },
    [entityType, entityId, remove, onDelete, box],
  );
  const { canWrite, canOtherDelete } = permissions;
  // `keepMounted` takes indexes, not ids: editing the third comment gives [2]. The form then
  // survives being scrolled out of view. The index is -1 if nothing is edited or the comment is
  // not in the list.
  const editedIndex = editedId ? comments.findIndex(({ id }) => id === editedId) : -1;
  // The growing spacer pushes a short list down to the bottom edge. The browser's scroll anchoring
  // is off, so that it does not adjust the position alongside the virtualizer.
  return (
    <div className="relative min-h-0 flex-1">
      <div ref={box} tabIndex={-1} className="flex h-full flex-col overflow-y-auto px-5 outline-none [overflow-anchor:none]">
        <div className="flex-1" />
        {isLoaded && !positions.length && (
          <Alert severity="info" className="mx-auto my-4 w-fit">
            {t("comments:components.sideBar.alert.noComments")}
          </Alert>
        )}
        {!isLoaded && status === "error" && <LoadErrorMessage retry={() => void load(thread)} />}
        <Virtualizer
          ref={list}
          data={comments}
          shift={isShifted}
          bufferSize={600}
          keepMounted={editedIndex < 0 ? none : [editedIndex]}
          onScroll={updateView}
        >
          {(comment) => {
            const isOwn = comment.user?.id === ownId;
            // Deleting requires `canWrite` even for one's own comment. A writer without
            // `canOtherDelete` gets true for own comments and false for those of others.
            return (
              <div key={comment.id} className="pb-2">
                <CommentItem
                  item={comment}
                  isOwn={isOwn}
                  canWrite={canWrite}
                  canDelete={canWrite && (isOwn || canOtherDelete)}
                  isEditing={comment.id === editedId}
                  setEditedId={setEditedId}
                  remove={removeOne}
                />
              </div>
            );
          }}
        </Virtualizer>
      </div>
      {status === "loading" && (
        <span className="pointer-events-none absolute inset-x-0 top-2 flex justify-center">
          <Spinner size={20} />
        </span>
      )}
      <button
        type="button"
        aria-label={t("comments:components.sideBar.scrollDown")}
        inert={!isFarFromEnd}
        onClick={scrollToEnd}
        className={`icon-button absolute right-6 bottom-3 rounded-full! border border-line bg-raised shadow-float transition-opacity duration-200 [&>svg]:text-[16px] ${isFarFromEnd ? "" : "opacity-0"}`}
      >
        <ArrowDownRegular />
      </button>
    </div>
  );
}
