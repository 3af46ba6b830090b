/*
 * Renders a notification's icon, its bold title and smaller lines beneath. `translateLine` gets
 * each line first, and `Dates` formats those for which it returns null or undefined.
 */
import { useTranslation } from "react-i18next";
import type { NotificationDeclaration, NotificationLine } from "#common/notification.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { DateRangeText } from "#kit/text/DateRangeText.tsx";
import { DateTimeText } from "#kit/text/DateTimeText.tsx";
import { mediumDate } from "#kit/text/dates.ts";
import { featureOf, notificationIcon, translateLine } from "./notificationParts.tsx";

/** Shows the texts of a notification: what happened, and to whom or what. */
export function NotificationEntry({ notification, data }: { notification: NotificationDeclaration; data: object }) {
  const { t } = useTranslation(featureOf(notification));
  // A declaration without `lines` gives an empty list, and empty entries are dropped: [a, null, b]
  // becomes [a, b].
  const lines = (notification.lines?.(data) ?? []).flatMap((line) => line ?? []);
  return (
    <span className="flex w-full gap-3">
      {notificationIcon(notification)}
      <span className="min-w-0">
        <b className="block font-semibold text-ink">{t(`${notification.translationKey}.title`, { ...data })}</b>
        {lines.map((line, index) => (
          <span key={index} className="block text-xs">
            {translateLine(line, notification, t) ?? <Dates line={line} />}
          </span>
        ))}
      </span>
    </span>
  );
}

const mediumDateTime = { ...mediumDate, hour: "numeric", minute: "2-digit" } as const;

function Dates({ line }: { line: NotificationLine }) {
  const { timezone } = useTimezone();
  // The check for a string must come first, because `in` throws an error on a string.
  if (typeof line === "string" || "text" in line) return null;
  if ("moment" in line) return <DateTimeText value={line.moment} timezone={timezone} format={mediumDateTime} />;
  const [start, end] = line.days;
  // A period from May 1 to May 1 is shown as a single date. Days get no timezone, unlike the
  // moment above.
  if (start === end) return <DateTimeText value={start} format={mediumDate} />;
  return <DateRangeText start={start} end={end} fullFormat={mediumDate} />;
}
