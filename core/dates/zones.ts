/** "Europe/Kyiv (GMT+3)": the browser may still list the city under its former name. */
export function formatTimeZoneName(zone: string): string {
  const offset = new Date().toLocaleString("en", { timeZone: zone, timeZoneName: "shortOffset" }).split(" ").at(-1);
  return `${zone.replaceAll("_", " ").replaceAll("Kiev", "Kyiv")} (${offset})`;
}

export const listTimeZones = () => Intl.supportedValuesOf("timeZone").map((id) => ({ id, name: formatTimeZoneName(id) }));
