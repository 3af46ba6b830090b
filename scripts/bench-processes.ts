/*
 * Fills a store with assigned processes at different stages, spread over the active users and the
 * existing templates. Each process is inserted before its steps, and each step before its
 * responsible people, because every level refers to the id of the one above.
 */
import type { Id } from "#common/api.ts";
import { process } from "#common/records/process.ts";
import { processAssign, processAssignTread, processAssignTreadResponsible } from "#common/records/processAssign.ts";
import { day, minute } from "#server/engine/clock.ts";
import type { Store } from "#server/engine/data/store.ts";

/** Steps are done in order, so the first open one is pending. */
function stepStatus(ordering: number, doneSteps: number) {
  // With three done steps, steps 0 to 2 are successful, step 3 is pending and steps 4 to 9 are
  // unset.
  if (ordering < doneSteps) return "success";
  return ordering === doneSteps ? "pending" : "unset";
}

/** Creates processes of ten steps, each with two responsible people. */
export function insertProcesses(store: Store, count: number): void {
  const people = store.all<{ id: Id }>("SELECT id FROM user WHERE status = 'active' LIMIT 5000").map(({ id }) => id);
  const personAt = (index: number) => people[index % people.length]!;
  const templates = store.all<{ id: Id }>(`SELECT id FROM "${process.kind}"`).map(({ id }) => id);
  // At 50 minutes apart, 20,000 processes take about 694 days, which fits into these two years.
  const first = Date.now() - 2 * 365 * day;
  for (let index = 0; index < count; index += 1) {
    // Runs from 0 to 10. Only 10 makes the process finished, and then no step is pending, because
    // the last ordering is 9.
    const doneSteps = index % 11;
    const assignId = store.insert(processAssign, {
      name: `Process ${index % 50}`,
      strict: index % 2 === 0,
      isHidden: index % 10 === 9,
      status: doneSteps === 10 ? "finished" : "started",
      userId: personAt(index * 7),
      processId: templates[index % templates.length]!,
      createdAt: new Date(first + index * 50 * minute).toISOString(),
    });
    for (let ordering = 0; ordering < 10; ordering += 1) {
      const assignTreadId = store.insert(processAssignTread, {
        assignId,
        ordering,
        tread: { id: assignId, ordering },
        name: `Step ${ordering}`,
        type: "text",
        status: stepStatus(ordering, doneSteps),
      });
      // The second person is 17 places further on, which gives two different people unless the
      // list has 1 or 17 entries.
      for (const personIndex of [0, 1])
        store.insert(processAssignTreadResponsible, { assignTreadId, userId: personAt(index * 3 + ordering + personIndex * 17) });
    }
  }
}
