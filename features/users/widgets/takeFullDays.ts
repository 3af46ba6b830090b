const minPeople = 3;

/**
 * Returns the people of the next days until there are at least three, always with all people of a day. `people` must be sorted by day.
 * People without a date are omitted.
 */
export function takeFullDays<T>(people: T[], dayOf: (person: T) => string | null | undefined): T[] {
  const byDay = new Map<string, T[]>();
  for (const person of people) {
    // without the year, which differs between people
    const day = dayOf(person)?.slice(5);
    if (day) byDay.set(day, [...(byDay.get(day) ?? []), person]);
  }
  const taken: T[] = [];
  for (const group of byDay.values()) {
    if (taken.length >= minPeople) break;
    taken.push(...group);
  }
  return taken;
}
