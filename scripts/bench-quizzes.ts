/*
 * Fills a store with quiz questions sorted into new collections, and with results of the existing
 * quizzes. Quizzes, users and candidates must be there already, as the results only refer to them
 * by id.
 */
import type { Id } from "#common/api.ts";
import { quizQuestion, quizQuestionCollection } from "#common/records/quizQuestion.ts";
import { quizResult, quizResultStatuses } from "#common/records/quizResult.ts";
import { minute } from "#server/engine/clock.ts";
import type { Store } from "#server/engine/data/store.ts";

/** Adds questions and results to the demo company's tests. */
export function insertQuizResults(store: Store, questions: number, results: number): void {
  const ids = (sql: string) => store.all<{ id: Id }>(sql).map(({ id }) => id);
  const collections = Array.from({ length: 500 }, (_, index) =>
    store.insert(quizQuestionCollection, { title: `Збірка ${index}`, ordering: 10 + index }),
  );
  for (let index = 0; index < questions; index += 1) {
    // Multiplying by a prime shuffles the numbers.
    const values = { name: `Питання ${(index * 7919) % questions}`, text: "Чому?", type: "open" } as const;
    // The arguments are evaluated first, so the question is inserted before the row that links it
    // to its collection.
    store.run(
      `INSERT INTO "quizQuestion.collections" (owner, linked) VALUES (?, ?)`,
      store.insert(quizQuestion, values),
      collections[index % collections.length]!,
    );
  }
  const tests = ids("SELECT id FROM quiz");
  const [users, candidates] = [ids("SELECT id FROM user LIMIT 5000"), ids("SELECT id FROM candidate LIMIT 5000")];
  // Odd indexes belong to users and even ones to candidates. The status changes only after every
  // second result, so indexes 0 and 1 share the first status and 2 and 3 the next. Both kinds of
  // respondents thus get every status.
  for (let index = 0; index < results; index += 1) {
    const createdAt = new Date(Date.UTC(2020, 0, 1) + index * 50 * minute).toISOString();
    store.insert(quizResult, {
      quizId: tests[(index * 7) % tests.length]!,
      status: quizResultStatuses[Math.floor(index / 2) % quizResultStatuses.length]!,
      userId: index % 2 ? users[(index * 13) % users.length]! : null,
      candidateId: index % 2 ? null : candidates[(index * 13) % candidates.length]!,
      createdAt,
      updatedAt: createdAt,
    });
  }
}
