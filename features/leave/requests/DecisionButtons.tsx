/*
 * Renders the buttons that approve or reject a request, either for one approver or for all steps
 * together. A click stores the decision locally, sends it, and reloads the request if it was not
 * saved. Until this has finished, both buttons are disabled.
 */
import { CheckmarkRegular, DismissRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import ButtonGroup from "@mui/material/ButtonGroup";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { LeaveRequestStatus } from "#common/records/leaveRequest.ts";
import { leaveRequests } from "../store.ts";
import { useLeaveDecisions } from "./requests.ts";

const texts = "leave.requests:components.responsibleUsersInfoBox";

type DecisionButtonsProps = {
  requestId: Id;
  /** The approver for whom the user decides: null for a step without an approver, undefined for all steps together. */
  responsibleUserId?: Id | null;
  /** The current decision, which is not offered again. */
  status?: LeaveRequestStatus;
};

export function DecisionButtons({ requestId: id, responsibleUserId, status }: DecisionButtonsProps) {
  const { t } = useTranslation("leave");
  const { decide } = useLeaveDecisions();
  const { load } = leaveRequests.hooks.useOperations();
  // Holds the decision being sent, so that only the clicked button shows the loading state.
  const [sentDecision, setSentDecision] = useState<string>();

  async function send(decision: "approved" | "rejected") {
    setSentDecision(decision);
    // Compared with undefined and not by truthiness, because null must be sent: it stands for a
    // step without an approver, while leaving the property out decides for all steps.
    const isSaved = await decide({ id, status: decision, ...(responsibleUserId !== undefined && { responsibleUserId }) });
    // a colleague may have decided first
    if (!isSaved) await load(id);
    // Cleared only after a possible reload, so the buttons stay disabled while outdated data is
    // shown.
    setSentDecision(undefined);
  }
  // Returns false for the current decision, which React does not render: an approved step offers
  // only the rejection, a pending one offers both.
  const renderButton = (decision: "approved" | "rejected", name: string, Icon: typeof CheckmarkRegular) =>
    status !== decision && (
      <Button
        color={decision === "approved" ? "success" : "error"}
        startIcon={<Icon className={decision === "approved" ? "text-(--lime-mark)" : "text-(--red-mark)"} />}
        loading={sentDecision === decision || undefined}
        loadingPosition="start"
        onClick={() => void send(decision)}
      >
        {t(`${texts}.${name}`)}
      </Button>
    );
  return (
    <ButtonGroup fullWidth variant="outlined" disabled={!!sentDecision}>
      {renderButton("approved", "approve", CheckmarkRegular)}
      {renderButton("rejected", "reject", DismissRegular)}
    </ButtonGroup>
  );
}
