import { BeachRegular } from "@fluentui/react-icons";
import { useNavigate } from "react-router";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { ToolButton } from "#kit/page/ToolButton.tsx";

/** Opens the form for a new leave request from every page. */
export function LeaveRequestsToolItem() {
  const translate = useMenuText();
  const navigate = useNavigate();
  return (
    <ToolButton
      icon={BeachRegular}
      caption={translate("leave:tray.toolItem.leaveRequests.tooltip")}
      onClick={() => void navigate("/leave/new")}
    />
  );
}
