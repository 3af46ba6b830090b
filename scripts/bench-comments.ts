import type { Id } from "#common/api.ts";
import { comment } from "#common/records/comment.ts";
import type { Store } from "#server/engine/data/store.ts";

/** Creates comments, half of them on one vacancy. Returns the vacancy and a comment in the middle. */
export function insertComments(store: Store, number: number): { vacancy: Id; middle: Id } {
  const people = store.all<{ id: Id }>("SELECT id FROM user LIMIT 100");
  const vacancies = store.all<{ id: Id }>("SELECT id FROM vacancy ORDER BY _row DESC LIMIT 5000");
  let middle = "";
  for (let index = 0; index < number; index += 1) {
    const vacancyId = vacancies[index % 2 ? index % vacancies.length || 1 : 0]!.id;
    const id = store.insert(comment, { text: `Сказано ${index}`, userId: people[index % people.length]!.id, vacancyId });
    if (index === Math.floor(number / 4) * 2) middle = id;
  }
  return { vacancy: vacancies[0]!.id, middle };
}
