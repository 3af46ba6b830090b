import { AlertRegular, CheckmarkRegular, DismissRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import Drawer from "@mui/material/Drawer";
import { useEffect, useId } from "react";
import { useTranslation } from "react-i18next";
import { PartFailed } from "#kit/feedback/PartFailed.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { NotificationRow } from "./NotificationRow.tsx";
import { useNotificationOperations, useUnread } from "./store.ts";
import { useNotificationsList } from "./useNotificationsList.ts";

const texts = "notifications:components";

/** The newest notices, in a sheet at the right edge. */
export function NotificationsPanel({ close }: { close: () => void }) {
  const { t } = useTranslation("notifications");
  const { list, status, load } = useNotificationsList({ background: true });
  const { unread } = useUnread();
  const { markAll, markOne } = useNotificationOperations();
  const title = useId();
  useEffect(() => void load(), []);

  function rows() {
    if (list.length > 0)
      return list.map((item) => <NotificationRow key={item.id} item={item} onRead={() => void markOne(item.id)} onOpen={close} />);
    if (status === "error") return <PartFailed retry={() => void load()} />;
    if (status !== "success") return <Spinner className="m-auto" />;
    return <EmptyStateBox icon={<AlertRegular />}>{t(`${texts}.toolItemList.noNotifications`)}</EmptyStateBox>;
  }
  return (
    <Drawer
      open
      anchor="right"
      onClose={close}
      slotProps={{
        backdrop: { invisible: true },
        paper: {
          role: "dialog",
          "aria-labelledby": title,
          className:
            "top-2 right-2 bottom-2 flex h-auto w-96 flex-col rounded-lg border border-line-raised bg-raised shadow-float max-[500px]:inset-0 max-[500px]:w-full max-[500px]:rounded-none max-[500px]:border-0",
        },
      }}
    >
      <header className="flex h-15 flex-none items-center gap-3 border-b border-line-raised pr-2.5 pl-5 text-muted">
        {status === "loading" ? <Spinner /> : <AlertRegular fontSize={20} />}
        <div className="min-w-0 flex-1">
          <h2 id={title} className="text-[14px]/5 font-semibold text-ink">
            {t(`${texts}.toolItemList.title`)}
          </h2>
          <p role="status" className="text-xs">
            {t(`${texts}.toolItemList.unread`, { unread })}
          </p>
        </div>
        <TooltipIconButton title={t(`${texts}.toolItemList.buttons.close`)} onClick={close}>
          <DismissRegular fontSize={20} />
        </TooltipIconButton>
      </header>
      <ul className="flex min-h-0 flex-1 flex-col overflow-y-auto">{rows()}</ul>
      {unread > 0 && (
        <footer className="flex-none border-t border-line-raised px-4 py-3">
          <Button fullWidth size="small" variant="outlined" startIcon={<CheckmarkRegular />} onClick={() => void markAll()}>
            {t(`${texts}.toolItemReadAll.buttons.markAllAsRead`)}
          </Button>
        </footer>
      )}
    </Drawer>
  );
}
