/*
 * Puts a button in the tray whose dialog is the chat panel. The panel is a separate chunk that is
 * requested in idle time after the button mounts, so it is not part of the button's own code and
 * the first click seldom has to wait for it.
 */
import { ChatHelpRegular } from "@fluentui/react-icons";
import { useEffect } from "react";
import { withTranslations } from "#core/i18n/translator.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import { DialogTool } from "#kit/page/DialogTool.tsx";

/**
 * The panel is a named export, so its name is passed as well and must match the export. The import
 * is combined with the "assistant" texts, which the panel needs in order to render.
 */
const AssistantChatPanel = lazyNamed(() => withTranslations(import("./AssistantChatPanel.tsx"), "assistant"), "AssistantChatPanel");

/** Button in the tray that opens the support chat. */
export function AssistantToolItem() {
  const translate = useMenuText();
  // The empty dependency list starts the preload once per mount. The arrow function passes the
  // result of `loadWhenIdle` on to React, which would call a returned function on unmount.
  useEffect(() => loadWhenIdle(AssistantChatPanel.preload), []);
  return (
    <DialogTool
      icon={ChatHelpRegular}
      caption={translate("assistant:tray.toolItem.assistant.tooltip")}
      dialog={(close) => <AssistantChatPanel handleClose={close} />}
    />
  );
}
