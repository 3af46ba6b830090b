import { AlertRegular } from "@fluentui/react-icons";
import { Suspense, useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import { CountBadge } from "#kit/feedback/CountBadge.tsx";
import { ToolButton } from "#kit/page/ToolButton.tsx";
import { useNotificationOperations, useUnread } from "./store.ts";

const most = 99;
const NotificationsPanel = lazyNamed(() => import("./NotificationsPanel.tsx"), "NotificationsPanel");

/** The bell of the top bar: how much waits to be read, and the newest notices below it. */
export function NotificationsToolItem() {
  const { t } = useTranslation("notifications");
  const { unread, isCounted } = useUnread();
  const { updateCount } = useNotificationOperations();
  const [isOpen, setOpen] = useState(false);
  useEffect(() => {
    if (!isCounted) void updateCount();
  }, [isCounted]);
  useEffect(() => loadWhenIdle(NotificationsPanel.preload), []);

  return (
    <>
      <ToolButton
        icon={AlertRegular}
        caption={t("notifications:tray.toolItem.notifications.tooltip")}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={() => setOpen(true)}
      >
        {unread > 0 && <CountBadge className="absolute -top-1 left-1/2 bg-badge">{unread > most ? `${most}+` : unread}</CountBadge>}
      </ToolButton>
      <Suspense>{isOpen && <NotificationsPanel close={() => setOpen(false)} />}</Suspense>
    </>
  );
}
