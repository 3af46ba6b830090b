import { CommentRegular, Delete20Regular, HistoryRegular, PersonRegular } from "@fluentui/react-icons";
import { Suspense, useEffect, useState, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate } from "react-router";
import type { Id } from "#common/api.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { noop } from "#core/requests/errors.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { CandidateHistory, CandidateProfile, useCandidateById, useCandidateCommands } from "#features/candidates/public.ts";
import { CommentsThread, useCommentsTotal, useThreadPreload } from "#features/comments/public.ts";
import { IconToggleButton } from "#kit/feedback/IconToggleButton.tsx";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { PendingCount } from "#kit/page/PageTabs.tsx";
import { useBoardActions } from "../board/useBoard.ts";

const panes = [
  { name: "info", icon: PersonRegular, tooltipKey: "kanban:pages.board.tooltip.profile" },
  { name: "comments", icon: CommentRegular, tooltipKey: "kanban:pages.board.tooltip.comments", needs: "candidates.comments.read" },
  { name: "history", icon: HistoryRegular, tooltipKey: "kanban:pages.board.tooltip.history", needs: "candidates.information.history.read" },
] as const;

/** Reserved in the URL: shows an empty dialog, since candidates are edited on a page of their own. */
const emptyPane = "edit";

/** Returns the pane in the URL, "/kanban/<vacancy>/<candidate>/<pane>", or the profile if the user may not read that pane. */
function usePane() {
  const [, , vacancyId, , requestedPane] = useLocation().pathname.split("/");
  const can = useCan();
  const availablePanes = panes.filter((pane) => !("needs" in pane) || can(pane.needs));
  const isAvailable = requestedPane === emptyPane || availablePanes.some(({ name }) => name === requestedPane);
  return { vacancyId, availablePanes, pane: isAvailable ? requestedPane : "info" };
}

export const CandidateName = ({ id }: { id: Id }) => useCandidateById(id).item?.name;

/** Shows the actions for the candidate in the dialog's header. */
export function CandidateTools({ id, onClose }: { id: Id; onClose: () => void }) {
  const { item } = useCandidateById(id);
  const { vacancyId, availablePanes, pane } = usePane();
  const total = useCommentsTotal(id);
  const navigate = useNavigate();
  const store = useAppStore();
  const path = `/kanban/${vacancyId}/${id}`;
  const commandsOf = useCandidateCommands("dialog", {
    back: { returnTo: path, returnToTitle: "users:pages.info.gaBackButtonToKanban" },
    onDeleted() {
      // also removes the card from the board
      store.dispatch(forgetRecords({ kind: "candidate", ids: [id] }));
      onClose();
    },
  });
  return (
    <div className="flex items-center gap-1">
      {availablePanes.length > 1 &&
        availablePanes
          // employees cannot read the comments on their own candidate record
          .filter(({ name }) => name !== "comments" || !item?.byUser)
          .map(({ name, ...config }) => (
            <span key={name} className={`relative inline-flex ${name === "comments" && total > 0 ? "mr-2.5" : ""}`}>
              <IconToggleButton
                config={config}
                isActive={name === pane}
                onClick={() => void navigate(name === "info" ? path : `${path}/${name}`, { replace: true })}
              />
              {name === "comments" && (
                <span className="pointer-events-none absolute -top-1 left-4.5">
                  <PendingCount count={total} />
                </span>
              )}
            </span>
          ))}
      {item && <ActionsMenu id={id} items={commandsOf(item)} />}
    </div>
  );
}

/** Shown in the dialog while its content is loading. */
export const DialogSkeleton = () => (
  <div aria-busy className="p-3 sm:p-5">
    <div className="h-96 animate-pulse rounded-lg bg-skeleton" />
  </div>
);

/** Shows the comments on the candidate at the dialog's full height. */
function Comments({ id }: { id: Id }) {
  const can = useCan();
  const { item } = useCandidateById(id);
  return (
    <div className="h-full p-3 sm:p-5">
      <div className="h-full overflow-hidden rounded-lg border border-line bg-canvas">
        <CommentsThread
          entityType="candidates"
          entityId={id}
          permissions={{
            canWrite: can("candidates.comments.write") && !item?.byUser,
            canOtherDelete: can("candidates.comments.other.delete"),
          }}
        />
      </div>
    </div>
  );
}

/** Shows a candidate above the board: the profile, the comments or the history, depending on the URL. */
export function KanbanCandidateModal({ id }: { id: Id }) {
  const { pane } = usePane();
  const can = useCan();
  const { t } = useTranslation("kanban");
  const { item, status, isDeleted, load } = useCandidateById(id);
  // the board has loaded only a part of the candidate's record; the effect below loads the rest
  const [isComplete, setComplete] = useState(status === "success");
  if (status === "success" && !isComplete) setComplete(true);
  useEffect(() => {
    CandidateProfile.preload().catch(noop);
    void load();
  }, [load]);
  const { markCardOutdated } = useBoardActions();
  useEffectOn(() => {
    // a candidate that cannot be loaded may be deleted, so the column with the card is reloaded
    if (status === "error") markCardOutdated(id);
  }, [status]);

  useThreadPreload({ entityType: "candidates", entityId: id }, can("candidates.comments.read"));

  if (pane === emptyPane) return null;
  if (isDeleted) return <EmptyStateBox icon={<Delete20Regular />}>{t("kanban:modals.candidate.deleted")}</EmptyStateBox>;
  if (pane === "comments")
    return (
      <Suspense fallback={<DialogSkeleton />}>
        <Comments id={id} />
      </Suspense>
    );
  if (pane === "history")
    return (
      <PaneContent>
        <CandidateHistory id={id} />
      </PaneContent>
    );
  if (item && isComplete)
    return (
      <PaneContent>
        <CandidateProfile item={item} />
      </PaneContent>
    );
  if (status === "error" && !isComplete)
    return (
      <div className="flex h-full">
        <LoadErrorMessage retry={load} />
      </div>
    );
  return <DialogSkeleton />;
}

const PaneContent = ({ children }: { children: ReactNode }) => (
  <Suspense fallback={<DialogSkeleton />}>
    <div className="p-3 sm:p-5">{children}</div>
  </Suspense>
);
