/*
 * Puts a bell with the unread badge into the tray and opens the panel from it. The panel's code is
 * split off and requested ahead of the first click.
 */
import { AlertRegular } from "@fluentui/react-icons";
import { useEffect } from "react";
import type { IconComponent } from "#core/feature.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import { DialogTool } from "#kit/page/DialogTool.tsx";
import { useUnread } from "./store.ts";
import { UnreadBadge } from "./UnreadBadge.tsx";

/**
 * Rings three times for one second each. It replaces the plain bell when unread goes from 0 to 1;
 * from 1 to 2 the component stays the same.
 */
const RingingBell: IconComponent = (props) => <AlertRegular {...props} className="origin-top animate-[ring_1s_ease-in-out_3]" />;
const NotificationsPanel = lazyNamed(() => import("./NotificationsPanel.tsx"), "NotificationsPanel");

/** Shows the number of unread notifications and opens the panel with the latest. */
export function NotificationsToolItem() {
  const translate = useMenuText();
  const { unread } = useUnread();
  // With three unread, the English label reads "Notifications. Unread: 3".
  const caption = translate("notifications:tray.toolItem.notifications.tooltip");
  useEffect(() => loadWhenIdle(NotificationsPanel.preload), []);

  return (
    <DialogTool
      icon={unread > 0 ? RingingBell : AlertRegular}
      caption={caption}
      aria-label={unread > 0 ? `${caption}. ${translate("notifications:tray.toolItem.notifications.unread", { unread })}` : caption}
      dialog={(close) => <NotificationsPanel close={close} />}
    >
      <UnreadBadge />
    </DialogTool>
  );
}
