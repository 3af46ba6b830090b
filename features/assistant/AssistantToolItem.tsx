import { ChatHelpRegular } from "@fluentui/react-icons";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { lazyNamed } from "#core/lazy.ts";
import { DialogTool } from "#kit/page/DialogTool.tsx";

const AssistantChatPanel = lazyNamed(() => import("./AssistantChatPanel.tsx"), "AssistantChatPanel");

/** Button in the tray that opens the support chat. */
export function AssistantToolItem() {
  const translate = useMenuText();
  return (
    <DialogTool
      icon={ChatHelpRegular}
      caption={translate("assistant:tray.toolItem.assistant.tooltip")}
      dialog={(close) => <AssistantChatPanel handleClose={close} />}
    />
  );
}
