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
  /** For whom it is decided: null stands for the steps that have nobody. Without it for all. */
  responsibleUserId?: Id | null;
  /** What is decided already is not offered again. */
  status?: LeaveRequestStatus;
};

export function DecisionButtons({ requestId: id, responsibleUserId, status }: DecisionButtonsProps) {
  const { t } = useTranslation("leave");
  const { decide } = useLeaveDecisions();
  const { load } = leaveRequests.hooks.useOperations();
  const [sent, setSent] = useState<string>();

  async function send(decision: "approved" | "rejected") {
    setSent(decision);
    // what was refused, maybe since a colleague was faster, does not stand any more as it is shown
    if (!(await decide({ id, status: decision, ...(responsibleUserId !== undefined && { responsibleUserId }) }))) await load(id);
    setSent(undefined);
  }
  const button = (decision: "approved" | "rejected", name: string, Icon: typeof CheckmarkRegular) =>
    status !== decision && (
      <Button
        color={decision === "approved" ? "success" : "error"}
        startIcon={<Icon className={decision === "approved" ? "text-(--lime-mark)" : "text-(--red-mark)"} />}
        loading={sent === decision || undefined}
        loadingPosition="start"
        onClick={() => void send(decision)}
      >
        {t(`${texts}.${name}`)}
      </Button>
    );
  return (
    <ButtonGroup fullWidth variant="outlined" disabled={!!sent}>
      {button("approved", "approve", CheckmarkRegular)}
      {button("rejected", "reject", DismissRegular)}
    </ButtonGroup>
  );
}
