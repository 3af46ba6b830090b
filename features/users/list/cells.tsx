/*
 * Contains the table cells for dates, age, tenure and status. `DayMonthText` is the base for days:
 * `DayMonthCell` puts a tooltip around it, and the cards use it directly. Missing values appear as
 * "-", and a date whose year is hidden shows neither an age nor a full date.
 */
import { useTranslation } from "react-i18next";
import { hasYear } from "#common/birthDays.ts";
import type { Employee } from "#core/records/employee.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { StatusText } from "#kit/list/StatusText.tsx";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import { DateTimeText } from "#kit/text/DateTimeText.tsx";
import { useElapsedTime } from "#kit/text/ElapsedTimeText.tsx";
import { parseDate, formatDate } from "#kit/text/dates.ts";
import { useDateLocale } from "#kit/text/useDateLocale.ts";
import { useToday } from "#kit/text/useToday.ts";
import { dayMonthLabel } from "../dayMonthLabel.ts";
import { userStatusStyles } from "../statusStyles.ts";
import { fullYears } from "./fullYears.ts";

type DateProps = { value?: string | null };

/** Shows a date as "Today", "Tomorrow" or "7 March". */
export function DayMonthText({ value }: DateProps) {
  const translate = useMenuText();
  const locale = useDateLocale();
  const today = useToday();
  if (!value) return "-";
  // `dayMonthLabel` gives back the date itself when no word such as "Today" fits. That equality is
  // the signal to format the date, and any other result is used as part of a translation key.
  const label = dayMonthLabel(value, today);
  return label === value
    ? formatDate(parseDate(value), locale, { day: "numeric", month: "long" })
    : translate(`users:widgets.day.${label}`);
}

/**
 * Shows a `DayMonthText` with the full date in a tooltip, unless the year is hidden from the user. With `passed`, the tooltip also contains
 * the time since then.
 */
export function DayMonthCell({ value, occasion, passed }: DateProps & { occasion: "birthday" | "anniversary"; passed?: boolean }) {
  const translate = useMenuText();
  // Without a year there is no full date for a tooltip, so the plain text remains. It also handles
  // a missing value by showing "-".
  if (!value || !hasYear(value)) return <DayMonthText value={value} />;
  const tooltip = (
    <>
      {translate(`users:widgets.whole.${occasion}`)} <DateText value={value} passed={passed} />
    </>
  );
  return (
    <ClampedTooltip title={tooltip}>
      <span>
        <DayMonthText value={value} />
      </span>
    </ClampedTooltip>
  );
}

/**
 * Age is counted up to today in full years, which is impossible for a birth date without its year.
 */
export function AgeText({ value }: DateProps) {
  const today = useToday();
  return value && hasYear(value) ? fullYears(value, today) : "-";
}

export function TenureText({ value }: DateProps) {
  const { timezone } = useTimezone();
  // Hooks must run on every render, so this is called even without a date, and the check follows
  // in the return.
  const elapsed = useElapsedTime({ value, timezone });
  return (value && elapsed) || "-";
}

/**
 * The cell itself shows just the status. The tooltip repeats it in case it is cut off and adds the
 * invitation date for invited employees, if the view asks for it and the date exists.
 */
export function StatusCell({ item: { status, invitationDate }, showsInvitationDate }: { item: Employee; showsInvitationDate: boolean }) {
  const { t } = useTranslation("users");
  const { timezone } = useTimezone();
  const statusText = t(`users:pages.list.columnText.status.${status}`);
  const showsDate = showsInvitationDate && status === "invited" && invitationDate;
  const title = showsDate ? (
    <>
      {statusText}: <DateTimeText value={invitationDate} timezone={timezone} />
    </>
  ) : (
    statusText
  );
  return (
    <ClampedTooltip title={title}>
      <StatusText {...userStatusStyles[status]}>{statusText}</StatusText>
    </ClampedTooltip>
  );
}
