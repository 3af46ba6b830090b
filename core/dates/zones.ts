/** Returns "Europe/Kyiv (GMT+3)", with the offset at a moment. Browsers may use an earlier name of the city. */
export function formatTimeZoneName(zone: string, at = new Date()): string {
  const name = zone.replaceAll("_", " ").replaceAll("Kiev", "Kyiv");
  try {
    const offset = at.toLocaleString("en", { timeZone: zone, timeZoneName: "shortOffset" }).split(" ").at(-1);
    return `${name} (${offset})`;
  } catch {
    return name; // Saved by a browser that knows more time zones.
  }
}

/** @public */
export const listTimeZones = () => Intl.supportedValuesOf("timeZone").map((id) => ({ id, name: formatTimeZoneName(id) }));
