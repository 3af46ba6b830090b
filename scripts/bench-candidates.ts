/*
 * Fills the store for a benchmark by copying the existing candidates in turn and giving each copy
 * one hiring with its steps. Names, vacancy, office, status and progress are all derived from the
 * loop index, not from chance. To add copies, the store needs at least one candidate and one
 * vacancy with steps.
 */
import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidateHiringStep, candidateHiring } from "#common/records/candidateHiring.ts";
import type { Store } from "#server/engine/data/store.ts";

/** Adds copies of the existing candidates until there are `total`. Each copy has a hiring for a vacancy. */
export function insertCandidates(store: Store, total: number): void {
  const models = store.find(candidate, "true");
  // Only vacancies with steps qualify, because each hiring below needs a current step.
  const vacancies = store.all<{ id: Id }>("SELECT id FROM vacancy WHERE id IN (SELECT vacancyId FROM vacancyStep) LIMIT 100");
  // With 3 offices, the index modulo 5 picks one of them for 0 to 2 and none for 3 and 4.
  const offices = store.all<{ id: Id }>("SELECT id FROM location");
  const steps = new Map(
    vacancies.map(({ id }) => [
      id,
      store.all<{ stepId: Id }>("SELECT stepId FROM vacancyStep WHERE vacancyId = ?", id).map(({ stepId }) => stepId),
    ]),
  );
  for (let index = models.length; index < total; index += 1) {
    const { id: _, createdAt, updatedAt, avatar, ...model } = models[index % models.length]!;
    const [lastName, email] = [`${models[(index * 7) % models.length]!.lastName} ${index}`, `candidate${index}@mail.test`];
    const candidateId = store.insert(candidate, { ...model, lastName, email, phone: `+38067${1_000_000 + index}` });
    const vacancyId = vacancies[index % vacancies.length]!.id;
    const status = index % 4 === 0 ? "archived" : "active";
    // Some hirings have no office.
    const locationId = offices[index % (offices.length + 2)]?.id ?? null;
    // Index 7 passes 1 + 2 = 3 steps, or fewer if the vacancy has fewer. The last of them is the
    // current one.
    const passedSteps = steps.get(vacancyId)!.slice(0, 1 + (index % 5));
    const currentStepId = passedSteps.at(-1)!;
    const candidateVacancyId = store.insert(candidateHiring, { candidateId, vacancyId, currentStepId, status, locationId });
    for (const stepId of passedSteps) {
      // Only the current step of an active hiring gets a `boardId`; passed steps and archived
      // hirings have null.
      const current = stepId === currentStepId;
      store.insert(candidateHiringStep, {
        candidateVacancyId,
        stepId,
        current,
        status: current ? "pending" : "success",
        boardId: current && status === "active" ? vacancyId : null,
        ordering: index,
      });
    }
  }
}
