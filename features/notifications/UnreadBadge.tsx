import { useMenuText } from "#core/i18n/useMenuText.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { CountBadge } from "#kit/feedback/CountBadge.tsx";
import { useNotificationOperations, useUnread } from "./store.ts";

/** Highest number shown; larger ones appear as "99+". */
const maxCount = 99;

/** Shows the number of unread notifications on an icon. */
export function UnreadBadge() {
  const translate = useMenuText();
  const { unread, isCounted } = useUnread();
  const { updateCount } = useNotificationOperations();
  // counts at the start, and again after the store was cleared
  useEffectOn(() => {
    if (!isCounted) void updateCount();
  }, [isCounted]);
  if (unread === 0) return null;
  return (
    <span role="img" aria-label={translate("notifications:tray.toolItem.notifications.unread", { unread })}>
      <CountBadge className="absolute -top-1 left-1/2 bg-badge">{unread > maxCount ? `${maxCount}+` : unread}</CountBadge>
    </span>
  );
}
