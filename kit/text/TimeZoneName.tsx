import { formatTimeZoneName } from "#core/dates/zones.ts";

/** Checks a time zone. Browsers know more names than they list, such as both names of Kyiv. */
function isValidZone(zone: string) {
  try {
    return !!new Intl.DateTimeFormat("en", { timeZone: zone });
  } catch {
    return false;
  }
}

type TimeZoneNameProps = {
  value?: string | null;
  /** Date for the offset, which differs with daylight saving time. */
  date?: Date;
};

/** "Europe/Kyiv (GMT+3)", or "UTC" for unknown zones. */
export const TimeZoneName = ({ value, date }: TimeZoneNameProps) => (
  <span className="block truncate text-xs font-semibold">
    {value && value !== "utc" && isValidZone(value) ? formatTimeZoneName(value, date) : "UTC"}
  </span>
);
