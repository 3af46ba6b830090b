/*
 * Shows the comments and the files of one record in the same grid cell, with tabs above them
 * unless files are turned off. The destination state tells the list where to scroll: it starts at
 * the end, changes to a comment when the files pane asks for one, and returns to the end after a
 * comment is sent. The pane that is not selected stays mounted, inert and invisible.
 */
import Tab from "@mui/material/Tab";
import Tabs from "@mui/material/Tabs";
import { useId, useMemo, useState, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useCan } from "#core/session/useAuth.ts";
import { CommentForm } from "./CommentForm.tsx";
import { CommentsFilesTab } from "./CommentsFilesTab.tsx";
import { CommentsList } from "./CommentsList.tsx";
import type { Destination } from "./scrolling.ts";
import type { CommentsThreadProps } from "./types.ts";

type Pane = "comments" | "files";

/** Shows the comments on a record, the form for a new one, and all attached files. It fills its container. */
export const CommentsThread = (props: CommentsThreadProps) => <Thread key={props.entityId} {...props} />;

/**
 * The record id is the key of this component, so another record remounts it. Without the key, the
 * pane and destination of the previous record would remain.
 */
function Thread({ entityType, entityId, permissions, withFiles = true, onAdd, onDelete }: CommentsThreadProps) {
  const { t } = useTranslation("comments");
  // The hook call stands before the condition because React needs it on each render, whatever
  // `withFiles` says.
  const canListFiles = useCan()("files.module.read") && withFiles;
  const thread = useMemo(() => ({ entityType, entityId }), [entityType, entityId]);
  const [pane, setPane] = useState<Pane>("comments");
  const [destination, setDestination] = useState<Destination>({ to: "end" });
  const id = useId();

  // Without an id, only the pane changes. With one, a new object is set, so asking for the same
  // comment twice still counts as a change.
  function goToComment(comment?: Id) {
    setPane("comments");
    if (comment) setDestination({ to: comment });
  }
  function handleSent() {
    setDestination({ to: "end" });
    onAdd?.(entityId);
  }
  const panel = (name: Pane, children: ReactNode) => (
    // hidden tabs keep their scroll position and unsent text
    <div
      role={withFiles ? "tabpanel" : undefined}
      aria-labelledby={withFiles ? `${id}-${name}` : undefined}
      inert={pane !== name}
      className={`col-start-1 row-start-1 flex min-h-0 min-w-0 flex-col ${pane === name ? "" : "invisible"}`}
    >
      {children}
    </div>
  );
  return (
    <div className="flex h-full flex-col">
      {withFiles && (
        <Tabs
          value={pane}
          onChange={(_, name: Pane) => setPane(name)}
          variant="fullWidth"
          aria-label="comments-tabs"
          className="flex-none border-b border-line px-5"
        >
          <Tab value="comments" id={`${id}-comments`} label={t("comments:components.sideBar.tabs.label.comments")} />
          {canListFiles && <Tab value="files" id={`${id}-files`} label={t("comments:components.sideBar.tabs.label.files")} />}
        </Tabs>
      )}
      <div className="grid min-h-0 flex-1 grid-cols-[minmax(0,1fr)] grid-rows-[minmax(0,1fr)]">
        {panel(
          "comments",
          <>
            <CommentsList {...{ thread, permissions, destination, onDelete }} />
            {permissions.canWrite && <CommentForm thread={thread} onSent={handleSent} />}
          </>,
        )}
        {canListFiles && panel("files", <CommentsFilesTab thread={thread} isSelected={pane === "files"} goToComment={goToComment} />)}
      </div>
    </div>
  );
}
