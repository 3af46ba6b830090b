import { Suspense } from "react";
import { lazyNamed } from "#core/lazy.ts";
import { useElapsedTime, type ElapsedTimeProps } from "./ElapsedTimeText.tsx";
import { fullDateTime, parseDate, formatDate } from "./moments.ts";
import { useDateLocale } from "./useDateLocale.ts";

const PatternText = lazyNamed(() => import("./PatternText.tsx"), "PatternText");

export type DateTimeTextProps = ElapsedTimeProps & {
  format?: Intl.DateTimeFormatOptions;
  /** A pattern such as "dd.MM, HH:mm" in place of `format`; it loads the date library. */
  specificFormat?: string;
  /** Adds in brackets how long ago it was. */
  passed?: boolean;
};

/** A moment in the given zone, in the user's language. Without a value it shows the present. */
export function DateTimeText({ format = fullDateTime, specificFormat, passed = false, ...props }: DateTimeTextProps) {
  const locale = useDateLocale();
  const elapsed = useElapsedTime(props);
  const moment = parseDate(props.value, props.parse);
  const suffix = passed && elapsed ? ` (${elapsed})` : "";
  if (!moment) return null;
  if (specificFormat)
    return (
      <Suspense>
        <PatternText moment={moment} pattern={specificFormat} timezone={props.timezone} locale={locale} />
        {suffix}
      </Suspense>
    );
  const text = formatDate(moment, locale, format, props.timezone);
  return text && text + suffix;
}
