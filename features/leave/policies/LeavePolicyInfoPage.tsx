/*
 * Shows a leave policy as a column of boxes, together with its commands. The page passes the
 * policy to a function that decides which boxes appear: the one for transfers depends on a setting
 * of the policy, and the approvers can give way to a warning.
 */
import Alert from "@mui/material/Alert";
import { useTranslation } from "react-i18next";
import { isCurrentEmployee } from "#common/records/user.ts";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { LeaveResponsibleUsersInfoBox } from "../LeaveResponsibleUsersInfoBox.tsx";
import { leavePolicies, type LeavePolicyEntry } from "../store.ts";
import { LeavePolicyMainInfoBox } from "./LeavePolicyMainInfoBox.tsx";
import { LeavePolicyRulesInfoBox } from "./LeavePolicyRulesInfoBox.tsx";
import { LeavePolicyTransferInfoBox } from "./LeavePolicyTransferInfoBox.tsx";
import { usePolicyCommands } from "./usePolicyCommands.tsx";

/** Checks whether anybody can approve requests: managers always can, particular people only while they are employees. */
const hasApprovers = (steps: NonNullable<LeavePolicyEntry["responsibles"]>) =>
  steps.some(
    ({ type, responsibleUsers }) => type !== "particular" || responsibleUsers?.some(({ user }) => isCurrentEmployee(user?.status)),
  );

/**
 * Distinguishes missing steps from unusable ones. Without responsibles, nothing appears. An empty
 * array leads to the warning, since some() returns false for it, and so does a single "particular"
 * step whose users have all left.
 */
function Approvers({ responsibles }: LeavePolicyEntry) {
  const { t } = useTranslation("leave");
  if (!responsibles) return null;
  if (hasApprovers(responsibles)) return <LeaveResponsibleUsersInfoBox responsibles={responsibles} />;
  return <Alert severity="warning">{t("leave.policies:pages.info.noResponsible")}</Alert>;
}

/**
 * Missing rules become an empty array, so the rules box is rendered either way.
 */
export const LeavePolicyInfoPage = () => (
  <RecordPage of={leavePolicies} commands={usePolicyCommands()}>
    {(policy) => (
      <>
        <LeavePolicyMainInfoBox item={policy} />
        <DescriptionBox description={policy.description} titleName="description" />
        {policy.transferPeriodMetric && <LeavePolicyTransferInfoBox item={policy} />}
        <Approvers {...policy} />
        <LeavePolicyRulesInfoBox rules={policy.rules ?? []} />
        <SystemInfoBox createdAt={policy.createdAt} updatedAt={policy.updatedAt} />
      </>
    )}
  </RecordPage>
);
