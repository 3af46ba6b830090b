import { Suspense } from "react";
import { lazyNamed } from "#core/lazy.ts";
import { useElapsedTime, type ElapsedTimeProps } from "./ElapsedTimeText.tsx";
import { fullDateTime, parseDate, formatDate } from "./dates.ts";
import { useDateLocale } from "./useDateLocale.ts";

const PatternText = lazyNamed(() => import("./PatternText.tsx"), "PatternText");

export type DateTimeTextProps = ElapsedTimeProps & {
  format?: Intl.DateTimeFormatOptions;
  /** Pattern such as "dd.MM, HH:mm", which replaces `format` and loads the date library. */
  specificFormat?: string;
  /** Appends the time since the date in parentheses, such as a person's age. */
  passed?: boolean;
};

/** Date and time in a time zone and the current language. Defaults to now. */
export function DateTimeText({ format = fullDateTime, specificFormat, passed = false, ...props }: DateTimeTextProps) {
  const locale = useDateLocale();
  const elapsed = useElapsedTime(props);
  const date = parseDate(props.value, props.parse);
  const suffix = passed && elapsed ? ` (${elapsed})` : "";
  if (!date) return null;
  if (specificFormat)
    return (
      <Suspense>
        <PatternText value={date} pattern={specificFormat} timezone={props.timezone} locale={locale} />
        {suffix}
      </Suspense>
    );
  const text = formatDate(date, locale, format, props.timezone);
  return text && text + suffix;
}
