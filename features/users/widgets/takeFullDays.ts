const minPeople = 3;

/** Returns the people of the first days, which together have at least three. All people of a day are included. */
export function takeFullDays<T>(people: T[], dayOf: (person: T) => string | null | undefined): T[] {
  const byDay = new Map<string, T[]>();
  for (const person of people) {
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
