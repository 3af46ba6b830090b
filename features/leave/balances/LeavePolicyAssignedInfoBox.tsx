/*
 * Lists an employee's leave balances, newest first, with a footer for requesting leave and opening
 * the history. The footer depends on whose profile it is and on the viewer's rights, and is
 * dropped when neither button applies.
 */
import { HistoryRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useCan } from "#core/session/useAuth.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { DurationText } from "#kit/text/DurationText.tsx";
import { leaveIconOf } from "../icons.ts";
import type { AssignedBalance } from "./lists.ts";

const texts = "leave:components.policyAssignedInfoBox";

type AssignedBoxProps = {
  /**
   * Sorted as a copy, so the caller's array keeps its order.
   */
  list: readonly AssignedBalance[];
  status?: RequestStatus;
  /**
   * Without this callback the request button is hidden, whatever the user's rights.
   */
  onRequestAdd?: () => void;
  /**
   * Used only outside the user's own profile, where the history button is shown.
   */
  onShowHistory?: () => void;
  /** Whether it is shown on the user's own profile. */
  isProfile?: boolean;
};

/** Shows an employee's leave balances. */
export function LeavePolicyAssignedInfoBox({ list, status, onRequestAdd, onShowHistory, isProfile = false }: AssignedBoxProps) {
  const { t } = useTranslation("leave");
  const can = useCan();
  // Users need no permission to request leave for themselves. On another person's page the
  // permission is required as well as the callback, so a viewer without it sees the history button
  // alone.
  const canAdd = onRequestAdd && (isProfile || can("leaves.requests.other.write"));
  return (
    <InfoBox
      title={t(`${texts}.title`)}
      status={status}
      list={list
        .toSorted((one, other) => other.createdAt.localeCompare(one.createdAt))
        .map(({ id, policy, daysCount }) => ({
          id,
          icon: leaveIconOf(policy?.type),
          tooltip: t(`${texts}.tooltip.policy`),
          text: policy?.type?.name,
          subtext: <DurationText days={daysCount} disableFloor />,
        }))}
      footer={
        (canAdd || !isProfile) && (
          <div className="flex w-full items-center gap-2">
            {canAdd && (
              <Button variant="outlined" fullWidth onClick={onRequestAdd}>
                {t(`${texts}.buttons.addRequest`)}
              </Button>
            )}
            {!isProfile && (
              <TooltipIconButton title={t(`${texts}.tooltip.history`)} onClick={onShowHistory}>
                <HistoryRegular fontSize={16} />
              </TooltipIconButton>
            )}
          </div>
        )
      }
    />
  );
}
