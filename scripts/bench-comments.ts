import type { Id } from "#common/api.ts";
import { comment } from "#common/records/comment.ts";
import type { Store } from "#server/engine/data/store.ts";

/** Creates comments, half of them on one vacancy. Returns this vacancy and the comment in the middle of its list. */
export function insertComments(store: Store, count: number): { vacancy: Id; middle: Id } {
  const people = store.all<{ id: Id }>("SELECT id FROM user LIMIT 100");
  const [busyVacancy, ...otherVacancies] = store.all<{ id: Id }>("SELECT id FROM vacancy ORDER BY _row DESC LIMIT 5000");
  // An even index, because only those are comments on the busy vacancy.
  const middleIndex = Math.floor(count / 4) * 2;
  let middle = "";
  for (let index = 0; index < count; index += 1) {
    const isEven = index % 2 === 0;
    const vacancyId = isEven ? busyVacancy!.id : otherVacancies[index % otherVacancies.length]!.id;
    const id = store.insert(comment, { text: `Сказано ${index}`, userId: people[index % people.length]!.id, vacancyId });
    if (index === middleIndex) middle = id;
  }
  return { vacancy: busyVacancy!.id, middle };
}
