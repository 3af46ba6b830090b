import { BeachRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ToolButton } from "#kit/page/ToolButton.tsx";

/** Asks for time off from every page. */
export function LeaveRequestsToolItem() {
  const { t } = useTranslation("leave");
  const navigate = useNavigate();
  return (
    <ToolButton icon={BeachRegular} caption={t("leave:tray.toolItem.leaveRequests.tooltip")} onClick={() => void navigate("/leave/new")} />
  );
}
