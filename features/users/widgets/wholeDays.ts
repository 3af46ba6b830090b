/** Takes whole days until at least three people are in: nobody is left out whose day is the same. */
export function takeFullDays<T>(people: T[], dayOf: (person: T) => string | null | undefined): T[] {
  const byDay = new Map<string, T[]>();
  for (const person of people) {
    const day = dayOf(person)?.slice(5);
    if (day) byDay.set(day, [...(byDay.get(day) ?? []), person]);
  }
  const taken: T[] = [];
  for (const group of byDay.values()) if (taken.length < 3) taken.push(...group);
  return taken;
}
