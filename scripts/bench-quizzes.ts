import type { Id } from "#common/api.ts";
import { quizQuestion, quizQuestionCollection } from "#common/records/quizQuestion.ts";
import { quizResult, quizResultStatuses } from "#common/records/quizResult.ts";
import type { Store } from "#server/engine/data/store.ts";

/** Adds questions and results to the demo company's tests. */
export function takeTests(store: Store, questions: number, results: number): void {
  const ids = (sql: string) => store.all<{ id: Id }>(sql).map(({ id }) => id);
  const filed = Array.from({ length: 500 }, (_, place) =>
    store.insert(quizQuestionCollection, { title: `Збірка ${place}`, ordering: 10 + place }),
  );
  for (let place = 0; place < questions; place += 1) {
    const values = { name: `Питання ${(place * 7919) % questions}`, text: "Чому?", type: "open" } as const;
    store.run(
      `INSERT INTO "quizQuestion.collections" (owner, linked) VALUES (?, ?)`,
      store.insert(quizQuestion, values),
      filed[place % 500]!,
    );
  }
  const tests = ids("SELECT id FROM quiz");
  const [users, candidates] = [ids("SELECT id FROM user LIMIT 5000"), ids("SELECT id FROM candidate LIMIT 5000")];
  for (let place = 0; place < results; place += 1) {
    const createdAt = new Date(Date.UTC(2020, 0, 1) + place * 3_000_000).toISOString();
    store.insert(quizResult, {
      quizId: tests[(place * 7) % tests.length]!,
      status: quizResultStatuses[(place >> 1) % 4]!,
      userId: place % 2 ? users[(place * 13) % users.length]! : null,
      candidateId: place % 2 ? null : candidates[(place * 13) % candidates.length]!,
      createdAt,
      updatedAt: createdAt,
    });
  }
}
