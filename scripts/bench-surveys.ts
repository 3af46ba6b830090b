/*
 * Fills a store with form results, each with a scale and three answers that refer to the result's
 * id. Forms, users and candidates must exist first, because their ids are read once and then
 * reused in rotation.
 */
import type { Id } from "#common/api.ts";
import { surveyScale } from "#common/records/survey.ts";
import { surveyResult, surveysAnswer } from "#common/records/surveyResult.ts";
import { minute } from "#server/engine/clock.ts";
import type { Store } from "#server/engine/data/store.ts";

/** Adds results to the demo company's forms until there are `count`. */
export function insertSurveyResults(store: Store, count: number): void {
  const ids = (sql: string) => store.all<{ id: Id }>(sql).map(({ id }) => id);
  const forms = ids("SELECT id FROM survey WHERE type IN ('data', 'survey', 'enps')");
  const [users, candidates] = [ids("SELECT id FROM user LIMIT 5000"), ids("SELECT id FROM candidate LIMIT 5000")];
  const total = store.first<{ existingCount: number }>("SELECT count(*) AS existingCount FROM surveyResult")!.existingCount;
  // Starts at the existing number, so results of the demo company count towards the total.
  for (let index = total; index < count; index += 1) {
    const createdAt = new Date(Date.UTC(2020, 0, 1) + index * 50 * minute).toISOString();
    // The remainder by three decides both respondent and review status: 0 is a user with "new", 1
    // a candidate with "completed", and 2 has neither respondent and is "inReview".
    const id = store.insert(surveyResult, {
      surveyId: forms[(index * 7) % forms.length]!,
      reviewStatus: (["new", "completed", "inReview"] as const)[index % 3]!,
      status: index % 9 === 0 ? "archived" : "active",
      userId: index % 3 === 0 ? users[(index * 13) % users.length]! : null,
      candidateId: index % 3 === 1 ? candidates[(index * 13) % candidates.length]! : null,
      createdAt,
      updatedAt: createdAt,
    });
    store.insert(surveyScale, { surveyResultId: id, type: "rating", payload: { min: 1, max: 5 } });
    // Only the last of the three answers is marked with `verify`.
    for (const ordering of [0, 1, 2])
      store.insert(surveysAnswer, {
        surveyResultId: id,
        ordering,
        fieldType: "survey",
        question: "How was it?",
        rating: 0.75,
        verify: ordering === 2,
      });
  }
}
