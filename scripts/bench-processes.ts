import type { Id } from "#common/api.ts";
import { process } from "#common/records/process.ts";
import { processAssign, processAssignTread, processAssignTreadResponsible } from "#common/records/processAssign.ts";
import type { Store } from "#server/engine/data/store.ts";

/** Creates processes of ten steps, each with two responsible people. */
export function runProcesses(store: Store, number: number): void {
  const people = store.all<{ id: Id }>("SELECT id FROM user LIMIT 5000").map(({ id }) => id);
  const personAt = (place: number) => people[place % people.length]!;
  const templates = store.all<{ id: Id }>(`SELECT id FROM "${process.kind}"`).map(({ id }) => id);
  const first = Date.now() - 2 * 365 * 86_400_000;
  for (let place = 0; place < number; place += 1) {
    const done = place % 11;
    const assignId = store.insert(processAssign, {
      name: `Process ${place % 50}`,
      strict: place % 2 === 0,
      isHidden: place % 10 === 9,
      status: done === 10 ? "finished" : "started",
      userId: personAt(place * 7),
      processId: templates[place % templates.length]!,
      createdAt: new Date(first + place * 3_000_000).toISOString(),
    });
    for (let ordering = 0; ordering < 10; ordering += 1) {
      const assignTreadId = store.insert(processAssignTread, {
        assignId,
        ordering,
        tread: { id: assignId, ordering },
        name: `Step ${ordering}`,
        type: "text",
        status: ordering < done ? "success" : ordering === done ? "pending" : "unset",
      });
      for (const turn of [0, 1])
        store.insert(processAssignTreadResponsible, { assignTreadId, userId: personAt(place * 3 + ordering + turn * 17) });
    }
  }
}
