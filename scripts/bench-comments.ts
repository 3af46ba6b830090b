import type { Id } from "#common/api.ts";
import { comment } from "#common/records/comment.ts";
import type { Store } from "#server/engine/data/store.ts";

/** Creates comments, half of them on one vacancy. Returns the vacancy and a comment in the middle. */
export function talk(store: Store, number: number): { vacancy: Id; middle: Id } {
  const people = store.all<{ id: Id }>("SELECT id FROM user LIMIT 100");
  const places = store.all<{ id: Id }>("SELECT id FROM vacancy ORDER BY _row DESC LIMIT 5000");
  let middle = "";
  for (let turn = 0; turn < number; turn += 1) {
    const vacancyId = places[turn % 2 ? turn % places.length || 1 : 0]!.id;
    const id = store.insert(comment, { text: `Сказано ${turn}`, userId: people[turn % people.length]!.id, vacancyId });
    if (turn === Math.floor(number / 4) * 2) middle = id;
  }
  return { vacancy: places[0]!.id, middle };
}
