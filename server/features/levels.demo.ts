import { level } from "#common/records/level.ts";
import type { Demo } from "../demo/demo.ts";

/** The first is where everybody begins; months in the company lead on. */
const levels: Record<string, number> = { Trainee: 0, Junior: 4, Middle: 18, Senior: 40, Lead: 72 };

/** Gives the level of somebody who has been here for so many months. */
export function fillLevels({ store }: Demo) {
  const made = Object.entries(levels).map(([name, from], place) => ({ from, id: store.insert(level, { name, ordering: place + 1 }) }));
  return (months: number) => made.findLast(({ from }) => from <= months)!.id;
}
