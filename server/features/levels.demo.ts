import { level } from "#common/records/level.ts";
import type { Demo } from "../demo/demo.ts";

/** Number of months in the company after which an employee reaches each level. */
const levels: Record<string, number> = { Trainee: 0, Junior: 4, Middle: 18, Senior: 40, Lead: 72 };

/** Creates the levels. Returns a function that returns an employee's level after a number of months in the company. */
export function fillLevels({ store }: Demo) {
  const thresholds = Object.entries(levels).map(([name, from], index) => ({
    from,
    id: store.insert(level, { name, ordering: index + 1 }),
  }));
  return (months: number) => thresholds.findLast(({ from }) => from <= months)!.id;
}
