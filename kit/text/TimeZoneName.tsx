import { formatTimeZoneName } from "#core/dates/zones.ts";

/** Checks a time zone. Browsers know more names than they list, such as both names of Kyiv. */
function isKnown(zone: string) {
  try {
    return !!new Intl.DateTimeFormat("en", { timeZone: zone });
  } catch {
    return false;
  }
}

type TimeZoneNameProps = {
  value?: string | null;
  /** Date for the offset, which differs with daylight saving time. */
  at?: Date;
};

/** "Europe/Kyiv (GMT+3)", or "UTC" for unknown zones. */
export const TimeZoneName = ({ value, at }: TimeZoneNameProps) => (
  <span className="block truncate text-xs font-semibold">
    {value && value !== "utc" && isKnown(value) ? formatTimeZoneName(value, at) : "UTC"}
  </span>
);
