import { useTranslation } from "react-i18next";
import type { NoticeDeclaration, NoticeLine } from "#common/notice.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { DateRangeText } from "#kit/text/DateRangeText.tsx";
import { DateTimeText } from "#kit/text/DateTimeText.tsx";
import { mediumDate } from "#kit/text/moments.ts";
import { featureOf, noticeIcon, sayLine } from "./noticeParts.tsx";

/** What is told of one notice: what happened, and below it to whom or what. */
export function NotificationEntry({ notice, data }: { notice: NoticeDeclaration; data: object }) {
  const { t } = useTranslation(featureOf(notice));
  const lines = (notice.tells?.(data) ?? []).flatMap((line) => line ?? []);
  return (
    <span className="flex w-full gap-3">
      {noticeIcon(notice)}
      <span className="min-w-0">
        <b className="block font-semibold text-ink">{t(`${notice.words}.title`, { ...data })}</b>
        {lines.map((line, place) => (
          <span key={place} className="block text-xs">
            {sayLine(line, notice, t) ?? <Dates line={line} />}
          </span>
        ))}
      </span>
    </span>
  );
}

const mediumDateTime = { ...mediumDate, hour: "numeric", minute: "2-digit" } as const;

function Dates({ line }: { line: NoticeLine }) {
  const { timezone } = useTimezone();
  if (typeof line === "string" || "text" in line) return null;
  if ("moment" in line) return <DateTimeText value={line.moment} timezone={timezone} format={mediumDateTime} />;
  const [start, end] = line.days;
  if (start === end) return <DateTimeText value={start} format={mediumDate} />;
  return <DateRangeText start={start} end={end} fullFormat={mediumDate} />;
}
