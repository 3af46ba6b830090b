import { Delete20Regular, HistoryRegular, PersonRegular } from "@fluentui/react-icons";
import { Suspense, useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate } from "react-router";
import type { Id } from "#common/api.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { noop } from "#core/requests/errors.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { CandidateHistory, CandidateProfile, useCandidateById, useCandidateCommands } from "#features/candidates/public.ts";
import { IconToggleButton } from "#kit/feedback/IconToggleButton.tsx";
import { PartFailed } from "#kit/feedback/PartFailed.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { useBoardActions } from "../board/useBoard.ts";

const panes = [
  { name: "info", icon: PersonRegular, tooltipKey: "kanban:pages.board.tooltip.profile" },
  { name: "history", icon: HistoryRegular, tooltipKey: "kanban:pages.board.tooltip.history" },
];

/** What of a candidate the address asks for. Who may not read the history sees the profile in its place. */
function usePane() {
  const [, , vacancyId, , asked] = useLocation().pathname.split("/");
  const mayReadHistory = useCan()("candidates.information.history.read");
  return { vacancyId, mayReadHistory, pane: asked === "edit" || (asked === "history" && mayReadHistory) ? asked : "info" };
}

export const CandidateName = ({ id }: { id: Id }) => useCandidateById(id).item?.name;

/** The commands of the candidate in the dialog's head. */
export function CandidateTools({ id, leave }: { id: Id; leave: () => void }) {
  const { item } = useCandidateById(id);
  const { vacancyId, mayReadHistory, pane } = usePane();
  const navigate = useNavigate();
  const store = useAppStore();
  const address = `/kanban/${vacancyId}/${id}`;
  const commandsOf = useCandidateCommands("dialog", {
    back: { returnTo: address, returnToTitle: "users:pages.info.gaBackButtonToKanban" },
    onDeleted() {
      // the card goes too
      store.dispatch(forgetRecords({ kind: "candidate", ids: [id] }));
      leave();
    },
  });
  return (
    <div className="flex items-center gap-1">
      {mayReadHistory &&
        panes.map(({ name, ...config }) => (
          <IconToggleButton
            key={name}
            config={config}
            isActive={name === pane}
            onClick={() => void navigate(name === "info" ? address : `${address}/${name}`, { replace: true })}
          />
        ))}
      {item && <ActionsMenu id={id} items={commandsOf(item)} />}
    </div>
  );
}

/** Stands in a dialog for what is on its way. */
export const DialogSkeleton = () => (
  <div aria-busy className="p-3 sm:p-5">
    <div className="h-96 animate-pulse rounded-lg bg-skeleton" />
  </div>
);

/** A candidate over the board: the profile, or what has changed in it. */
export function KanbanCandidateModal({ id }: { id: Id }) {
  const { pane } = usePane();
  const { t } = useTranslation("kanban");
  const { item, status, isGone, load } = useCandidateById(id);
  // a card tells less than the profile does
  const [isWhole, setWhole] = useState(status === "success");
  if (status === "success" && !isWhole) setWhole(true);
  useEffect(() => {
    CandidateProfile.preload().catch(noop);
    void load();
  }, []);
  const { doubt } = useBoardActions();
  useEffect(() => {
    if (status === "error") doubt(id);
  }, [status]);

  if (pane === "edit") return null;
  if (isGone) return <EmptyStateBox icon={<Delete20Regular />}>{t("kanban:modals.candidate.deleted")}</EmptyStateBox>;
  const isHistory = pane === "history";
  if (!isHistory && status === "error" && !isWhole)
    return (
      <div className="flex h-full">
        <PartFailed retry={load} />
      </div>
    );
  if (!isHistory && !(item && isWhole)) return <DialogSkeleton />;
  return (
    <Suspense fallback={<DialogSkeleton />}>
      <div className="p-3 sm:p-5">{isHistory ? <CandidateHistory id={id} /> : <CandidateProfile item={item!} />}</div>
    </Suspense>
  );
}
