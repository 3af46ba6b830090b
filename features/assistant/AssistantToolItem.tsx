import { ChatHelpRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { lazyNamed } from "#core/lazy.ts";
import { DialogTool } from "#kit/page/DialogTool.tsx";

const AssistantChatPanel = lazyNamed(() => import("./AssistantChatPanel.tsx"), "AssistantChatPanel");

/** Help that is at hand on every page. */
export function AssistantToolItem() {
  const { t } = useTranslation("assistant");
  return (
    <DialogTool
      icon={ChatHelpRegular}
      caption={t("assistant:tray.toolItem.assistant.tooltip")}
      dialog={(close) => <AssistantChatPanel handleClose={close} />}
    />
  );
}
