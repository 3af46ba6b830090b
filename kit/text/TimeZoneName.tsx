import { formatTimeZoneName } from "#core/dates/zones.ts";

/** Browsers know more names of a zone than they list: some list Kyiv under its former name. */
function nameOf(zone: string) {
  try {
    return formatTimeZoneName(zone);
  } catch {
    return "UTC";
  }
}

/** "Europe/Kyiv (GMT+3)"; "UTC" for a zone that this browser does not know. */
export const TimeZoneName = ({ value }: { value?: string | null }) => (
  <span className="block truncate text-xs font-semibold">{!value || value === "utc" ? "UTC" : nameOf(value)}</span>
);
