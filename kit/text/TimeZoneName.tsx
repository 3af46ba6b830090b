import { formatTimeZoneName } from "#core/dates/zones.ts";

/** Browsers know more names of a zone than they list: some list Kyiv under its former name. */
function isKnown(zone: string) {
  try {
    return !!new Intl.DateTimeFormat("en", { timeZone: zone });
  } catch {
    return false;
  }
}

type TimeZoneNameProps = {
  value?: string | null;
  /** The moment of which it is told: in summer clocks show another time. */
  at?: Date;
};

/** "Europe/Kyiv (GMT+3)"; "UTC" for a zone that this browser does not know. */
export const TimeZoneName = ({ value, at }: TimeZoneNameProps) => (
  <span className="block truncate text-xs font-semibold">
    {value && value !== "utc" && isKnown(value) ? formatTimeZoneName(value, at) : "UTC"}
  </span>
);
