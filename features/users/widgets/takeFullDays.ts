/** Returns the first people, at least three if there are enough. Everybody with the same day is included. */
export function takeFullDays<T>(people: T[], dayOf: (person: T) => string | null | undefined): T[] {
  const byDay = new Map<string, T[]>();
  for (const person of people) {
    const day = dayOf(person)?.slice(5);
    if (day) byDay.set(day, [...(byDay.get(day) ?? []), person]);
  }
  const included: T[] = [];
  for (const group of byDay.values()) if (included.length < 3) included.push(...group);
  return included;
}
