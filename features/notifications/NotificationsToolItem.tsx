import { AlertRegular } from "@fluentui/react-icons";
import { useEffect } from "react";
import type { IconComponent } from "#core/feature.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import { CountBadge } from "#kit/feedback/CountBadge.tsx";
import { DialogTool } from "#kit/page/DialogTool.tsx";
import { useNotificationOperations, useUnread } from "./store.ts";

const most = 99;
const RingingBell: IconComponent = (props) => <AlertRegular {...props} className="origin-top animate-[ring_1s_ease-in-out_3]" />;
const NotificationsPanel = lazyNamed(() => import("./NotificationsPanel.tsx"), "NotificationsPanel");

/** The bell of the top bar: how much waits to be read, and the newest notices below it. */
export function NotificationsToolItem() {
  const say = useMenuText();
  const { unread, isCounted } = useUnread();
  const { updateCount } = useNotificationOperations();
  useChangeEffect(() => {
    if (!isCounted) void updateCount();
  }, [isCounted]);
  useEffect(() => loadWhenIdle(NotificationsPanel.preload), []);

  return (
    <DialogTool
      icon={unread > 0 ? RingingBell : AlertRegular}
      caption={say("notifications:tray.toolItem.notifications.tooltip")}
      aria-description={unread > 0 ? say("notifications:tray.toolItem.notifications.unread", { unread }) : undefined}
      dialog={(close) => <NotificationsPanel close={close} />}
    >
      {unread > 0 && <CountBadge className="absolute -top-1 left-1/2 bg-badge">{unread > most ? `${most}+` : unread}</CountBadge>}
    </DialogTool>
  );
}
