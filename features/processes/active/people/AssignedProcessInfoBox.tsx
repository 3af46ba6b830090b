/*
 * Shows one of two lists for an employee, with a switch between their own processes and those they
 * are responsible for. The outer component holds the selected type and the counts, and the inner
 * one loads and renders the matching list. They are linked by a key of type, user and count: when
 * one of these changes, React discards the inner component and mounts a new one, which starts its
 * loading afresh.
 */
import Alert from "@mui/material/Alert";
import Button from "@mui/material/Button";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useCan } from "#core/session/useAuth.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { CardFrame } from "#kit/card/CardFrame.tsx";
import { InfoRows, type InfoBoxRow } from "#kit/card/InfoBoxRow.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { CountedViews } from "#kit/list/CountedViews.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { assignStatusStyles } from "../../icons.ts";
import { assignedProcesses, type ProcessAssignEntry } from "../../store.ts";
import { Visibility } from "../../Visibility.tsx";
import { processTypes, useProcessesAssignByUser, type UserProcessType } from "./lists.ts";

const texts = "processes:components.assignedProcessInfoBox";

type AssignedProcessInfoBoxProps = {
  userId: Id;
  assignProcessesCount?: number | undefined;
  treadResponsibleCount?: number | undefined;
  status?: RequestStatus;
  returnTo?: string;
  returnToTitle?: string;
  /**
   * Set to show the list without a limit. It also removes the button for showing more.
   */
  fullList?: boolean;
  /** Maximum number of processes to show, unless `fullList` is set. */
  hiddenSize?: number;
  /**
   * Without this handler there is no button for showing more, even when the list is cut off.
   */
  onShowMore?: () => void;
};

/** Lists the processes of an employee, or those with a step they are responsible for. */
export function AssignedProcessInfoBox(props: AssignedProcessInfoBoxProps) {
  const { userId, assignProcessesCount, treadResponsibleCount, status } = props;
  const { t } = useTranslation("processes");
  // Lives in the outer component, so the selection survives when the inner list is mounted again.
  const [type, setType] = useState<UserProcessType>("assignProcess");
  // The keys have to match the values of `UserProcessType`, because `counts[type]` below goes into
  // the key of the list. If the own count rises from 2 to 3, the key ends in 3 and the list is
  // loaded again.
  const counts = { assignProcess: assignProcessesCount, responsibleProcess: treadResponsibleCount };
  return (
    <CardFrame
      isOpen
      title={t(`${texts}.title`)}
      status={status}
      disablePadding
      disableGap
      disableHeaderDivider
      headerProps={{ action: <CountedViews views={processTypes(counts)} selected={type} onSelect={setType} /> }}
    >
      {/* a new number reloads the list, since the page receives no event about processes that the user assigns */}
      <Processes key={`${type} ${userId} ${counts[type]}`} {...props} type={type} />
    </CardFrame>
  );
}

function Processes(props: AssignedProcessInfoBoxProps & { type: UserProcessType }) {
  // Five processes are shown unless the caller sets `hiddenSize`.
  const { userId, type, returnTo, returnToTitle, fullList = false, hiddenSize = 5, onShowMore } = props;
  const { t } = useTranslation("processes");
  const canOpen = useCan()("processes.module.read");
  // An undefined `maxCount` stands for the full list. `load` is kept for the retry after an error.
  const { list, status, load } = useProcessesAssignByUser(userId, type, { maxCount: fullList ? undefined : hiddenSize });
  // an empty list after an error does not mean that there are no processes
  if (list.length === 0 && status === "error") return <LoadErrorMessage retry={load} />;
  // The message that there are no processes waits for a successful answer. Until then the box is
  // empty, and its minimum height keeps some space free.
  if (list.length === 0)
    return (
      <div className="min-h-16 px-4 pb-4 sm:px-5">
        {status === "success" && <Alert severity="info">{t(`${texts}.noProcess.${type}`)}</Alert>}
      </div>
    );
  // Reached only with at least one process. If a reload fails while entries are present, they stay
  // visible, since the error message above requires an empty list.
  const rowOf = (process: ProcessAssignEntry): InfoBoxRow => {
    // Renamed, because `status` already holds the state of the request in this scope.
    const { id, status: processStatus } = process;
    // Needs a React key because it can be placed in the `actions` array. With permission to open
    // the process it stands near the arrow of the linked row instead; without, the row has no
    // link.
    const visibility = <Visibility key="visibility" {...process} />;
    return {
      id,
      icon: (
        <ActionIcon {...assignStatusStyles[processStatus]} title={t(`processes:components.assignedInfoBox.text.status.${processStatus}`)} />
      ),
      text: <Names {...process} />,
      ...(canOpen
        ? { to: `${assignedProcesses.url}/${id}`, nearArrowIcon: visibility, returnTo, returnToTitle }
        : { actions: [visibility] }),
    };
  };
  return (
    <>
      <InfoRows list={list.map(rowOf)} className="grid-cols-1 px-1 pb-3 sm:px-2" />
      {!fullList && onShowMore && (
        <div className="border-t border-line-soft px-4 py-3">
          <Button variant="outlined" fullWidth onClick={onShowMore}>
            {t(`${texts}.buttons.showFullList`)}
          </Button>
        </div>
      )}
    </>
  );
}

/**
 * Two columns, with the employee taking twice the width of the process name. The user may be
 * missing, so each access is optional; the position is left out entirely when there is none, so
 * that it takes up no line.
 */
const Names = ({ user, name }: ProcessAssignEntry) => (
  <span className="grid min-h-11 grid-cols-[minmax(0,2fr)_minmax(0,1fr)] items-center gap-3 leading-4">
    <span className="flex min-w-0 items-center gap-2.5">
      <InitialsAvatar text={user?.name} fileId={user?.avatar} />
      <span className="min-w-0">
        <OverflowText className="font-semibold">{user?.name}</OverflowText>
        {user?.position && <OverflowText className="text-xs text-muted">{user.position.name}</OverflowText>}
      </span>
    </span>
    <OverflowText>{name}</OverflowText>
  </span>
);
