/** "Europe/Kyiv (GMT+3)", as its clocks are at a moment: the browser may still list the city under its former name. */
export function formatTimeZoneName(zone: string, at = new Date()): string {
  const name = zone.replaceAll("_", " ").replaceAll("Kiev", "Kyiv");
  try {
    const offset = at.toLocaleString("en", { timeZone: zone, timeZoneName: "shortOffset" }).split(" ").at(-1);
    return `${name} (${offset})`;
  } catch {
    return name; // stored by a browser that knows more zones than this one
  }
}

export const listTimeZones = () => Intl.supportedValuesOf("timeZone").map((id) => ({ id, name: formatTimeZoneName(id) }));
