import { ChatHelpRegular } from "@fluentui/react-icons";
import { Suspense, useState } from "react";
import { useTranslation } from "react-i18next";
import { lazyNamed } from "#core/lazy.ts";
import { ToolButton } from "#kit/page/ToolButton.tsx";

const AssistantChatPanel = lazyNamed(() => import("./AssistantChatPanel.tsx"), "AssistantChatPanel");

/** Help that is at hand on every page. */
export function AssistantToolItem() {
  const { t } = useTranslation("assistant");
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <ToolButton
        icon={ChatHelpRegular}
        caption={t("assistant:tray.toolItem.assistant.tooltip")}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={() => setOpen(true)}
      />
      <Suspense>{isOpen && <AssistantChatPanel handleClose={() => setOpen(false)} />}</Suspense>
    </>
  );
}
