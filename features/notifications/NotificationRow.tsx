/*
 * Shows one notification as a list item and decides where a click on it leads. The type selects a
 * declaration, and the sent data are reduced to a plain object. The declaration's `linkTo` then
 * derives a target from these data and the viewer's permissions and id. The form of that target
 * selects an external anchor, a router link or a plain button, which share the same props and
 * content.
 */
import { CheckmarkRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import { eventOf } from "#common/notification.ts";
import type { Notification } from "#common/records/notification.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { parseJsonOr } from "#core/lib/text.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { DateTimeText } from "#kit/text/DateTimeText.tsx";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";
import { NotificationEntry } from "./NotificationEntry.tsx";
import { allNotifications } from "./notificationParts.tsx";

type RowProps = {
  /**
   * `isGone` comes from the caller: it removes the link and adds a note under the texts.
   */
  item: Pick<Notification, "id" | "type" | "data" | "createdAt" | "readAt"> & { isGone?: boolean };
  onRead: () => void;
  onOpen: () => void;
};

/** Returns a notification's data, which some servers send as an object instead of JSON. Unexpected data are ignored. */
function dataOf(sent: unknown): object {
  const data: unknown = typeof sent === "string" ? parseJsonOr(sent) : sent;
  // `typeof null` is also "object", so null needs its own check. An array such as [1] becomes {}
  // too.
  return typeof data === "object" && data && !Array.isArray(data) ? data : {};
}

/** Matches "https://example.com". */
const externalUrl = /^https?:\/\//;
/** Matches "/leave/1", but not "//example.com", which is another host. */
const internalPath = /^\/(?!\/)/;

/** Shows a recent notification. A click marks it as read and opens its record. */
export function NotificationRow({ item: { type, data: sentData, createdAt, readAt, isGone }, onRead, onOpen }: RowProps) {
  const { t } = useTranslation("notifications");
  const { timezone } = useTimezone();
  const can = useCan();
  const viewerId = useAppSelector(({ auth }) => auth.id);
  // some servers store reports under the name of their event
  const notification = allNotifications.find((one) => one.type === type || eventOf(one) === type);
  const data = dataOf(sentData);
  // With empty data, `linkTo` is not called, so it need not handle an object without any fields.
  const hasTarget = !isGone && Object.keys(data).length > 0;
  // A missing declaration, a declaration without `linkTo` and a falsy result all end in the same
  // fallback, so `to` is a string for the tests below.
  const to = (hasTarget && notification?.linkTo?.(data, can, viewerId)) || "";
  const linkProps = {
    // `before:` extends the clickable area to the whole row
    className:
      "block min-w-0 flex-1 text-left outline-accent-focus before:absolute before:inset-0 focus-visible:before:outline-2 focus-visible:before:-outline-offset-2",
    onClick() {
      // A row that is already read is not marked again, but `onOpen` runs on each click.
      if (!readAt) onRead();
      onOpen();
    },
    children: (
      <>
        {notification ? (
          <NotificationEntry notification={notification} data={data} />
        ) : (
          t("notifications:components.tooltipItem.type.unknown")
        )}
        {isGone && <span className="block pl-8 text-xs text-muted">{t("notifications:components.tooltipItem.gone")}</span>}
      </>
    ),
  };
  function renderLink() {
    if (externalUrl.test(to))
      return (
        <a href={to} target="_blank" rel="noreferrer" {...linkProps}>
          {linkProps.children}
        </a>
      );
    // For example, a report with the data {"report_id":"7"} leads to "/analytics/reports/7", which
    // is opened by the router without reloading the page.
    if (internalPath.test(to)) return <Link to={to} {...linkProps} />;
    // A target that matches neither pattern, such as "//example.com", also ends here. The button
    // keeps the click handler, so the notification can still be marked as read.
    return <button type="button" {...linkProps} />;
  }
  // `relative` on the item bounds the stretched clickable area of the link. The time and the check
  // button are positioned as well and come later, so they lie above that area and receive their
  // own hover and clicks.
  return (
    <li
      className={`relative flex-none border-b border-line-raised py-2.5 pr-4 pl-5 hover:bg-menu-hover ${readAt ? "text-muted [&_b]:font-medium [&_b]:text-text" : "text-text before:absolute before:inset-y-3 before:left-0 before:w-0.75 before:rounded-r-sm before:bg-accent-mark"}`}
    >
      <div className="flex items-end gap-4">
        {renderLink()}
        <ClampedTooltip title={<DateTimeText value={createdAt} timezone={timezone} />}>
          <time dateTime={createdAt} className="relative flex-none text-xs text-muted">
            <RelativeTimeText value={createdAt} timezone={timezone} />
          </time>
        </ClampedTooltip>
      </div>
      {!readAt && (
        <TooltipIconButton
          title={t("notifications:components.tooltipItem.tooltip.markAsRead")}
          buttonProps={{ size: "small", className: "absolute top-1.5 right-2.5" }}
          onClick={onRead}
        >
          <CheckmarkRegular fontSize={16} />
        </TooltipIconButton>
      )}
    </li>
  );
}
