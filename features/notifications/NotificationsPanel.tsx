/*
 * Shows the notification list in a side sheet, with buttons to load more and to mark all as read.
 * Rows come from useNotificationsList, while the unread number and the marking functions come from
 * the shared store, so the badge and this panel show the same count. Server events reload the
 * list, and opening a notification closes the sheet.
 */
import { AlertRegular, CheckmarkRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useTransition } from "react";
import { useTranslation } from "react-i18next";
import { eventOf } from "#common/notification.ts";
import type { Notification } from "#common/records/notification.ts";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { SideSheet } from "#kit/drawer/SideSheet.tsx";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { allNotifications } from "./notificationParts.tsx";
import { NotificationRow } from "./NotificationRow.tsx";
import { useNotificationOperations, useUnread } from "./store.ts";
import { useNotificationsList } from "./useNotificationsList.ts";

const texts = "notifications:components";

/** Events that change the list: new notifications, those read in another window, and deletions, because notifications then lose their link. */
const outdatingEvents = [...allNotifications.map(eventOf), "notifications:item.notification.read", "records:item.delete"];

/**
 * Compares the second with the first, which puts the greater text in front: "2026-07-20" comes
 * before "2026-07-06". This relies on dates written so that text order is time order.
 */
const latestFirst = (one: Notification, other: Notification) => other.createdAt.localeCompare(one.createdAt);

/** Lists the notifications in a panel on the right, the latest first. */
export function NotificationsPanel({ close }: { close: () => void }) {
  const { t } = useTranslation("notifications");
  // `background`: an error does not replace the page
  const { list, status, load, hasMore, loadMore } = useNotificationsList({ autoload: true, background: true });
  const { unread } = useUnread();
  const { markAll, markOne, updateCount } = useNotificationOperations();
  const [isMarking, startMarking] = useTransition();
  // not every server reports what the user has read on another device
  useMountEffect(() => void updateCount());
  // Builds one handler per event name. Names that occur twice collapse into a single key, so the
  // list is not loaded twice for one event.
  useServerEvents(Object.fromEntries(outdatingEvents.map((name) => [name, () => void load()])));

  // The order of the checks matters. Existing rows win over any status, so a failed or running
  // reload does not hide them. The empty message is left for last, because only a successful load
  // proves that there is nothing to show.
  function renderRows() {
    if (list.length > 0)
      return list
        .toSorted(latestFirst)
        .map((item) => <NotificationRow key={item.id} item={item} onRead={() => void markOne(item.id)} onOpen={close} />);
    if (status === "error") return <LoadErrorMessage retry={() => void load()} />;
    if (status !== "success") return <Spinner className="m-auto" />;
    return <EmptyStateBox icon={<AlertRegular />}>{t(`${texts}.toolItemList.noNotifications`)}</EmptyStateBox>;
  }
  // The async transition keeps isMarking true until markAll settles. As markAll catches its own
  // errors, the button also stops loading after a failure. It is placed in the footer only while
  // something is unread.
  const markAllButton = (
    <Button
      fullWidth
      size="small"
      variant="outlined"
      loading={isMarking}
      startIcon={<CheckmarkRegular />}
      onClick={() => startMarking(async () => void (await markAll()))}
    >
      {t(`${texts}.toolItemReadAll.buttons.markAllAsRead`)}
    </Button>
  );
  return (
    <SideSheet
      icon={status === "loading" ? <Spinner /> : <AlertRegular fontSize={20} />}
      title={t(`${texts}.toolItemList.title`)}
      subtitle={t("notifications:tray.toolItem.notifications.unread", { unread })}
      closeLabel={t(`${texts}.toolItemList.buttons.close`)}
      close={close}
      footer={unread > 0 && markAllButton}
    >
      <ul className="flex min-h-0 flex-1 flex-col overflow-y-auto">
        {renderRows()}
        {hasMore && (
          <li className="flex-none p-2">
            <Button fullWidth size="small" loading={status === "loading"} onClick={() => void loadMore()}>
              {t("core:modals.selectModal.buttonLabel.loadMore")}
            </Button>
          </li>
        )}
      </ul>
    </SideSheet>
  );
}
