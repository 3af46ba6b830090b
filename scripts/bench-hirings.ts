/*
 * Prepares vacancies of very different sizes for a benchmark. Two new ones with the default steps
 * are filled through `writeHiring`, one candidate at a time, and their ids are returned. The
 * closed hirings are then inserted straight into the table, without steps, and spread over one
 * page of older vacancies.
 */
import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidateHiring } from "#common/records/candidateHiring.ts";
import { step } from "#common/records/step.ts";
import { vacancy, vacancyStep } from "#common/records/vacancy.ts";
import type { Cause } from "#server/engine/call.ts";
import { readChange, writeChange } from "#server/engine/data/change.ts";
import { writeHiring } from "#server/features/candidates/hirings/change.ts";

/** Vacancies with few and with many candidates. */
export type Boards = { few: Id; many: Id };

/** Fills two boards, and adds 100,000 closed hirings to older vacancies. */
export function fillBoards({ service, tenant }: Cause): Boards {
  const { store } = tenant;
  const vacancySteps = store.find(step, '"default" ORDER BY ordering DESC').map(({ id }) => ({ stepId: id }));
  const [few, many] = ["Few", "Many"].map((name) => writeChange(store, vacancy, readChange(store, vacancy, { name, vacancySteps })));
  // The vacancies on page 20 of the list. The benchmark compares this page with the next one, whose vacancies have no hirings.
  const vacancyPage = store.find(vacancy, "true ORDER BY createdAt, id LIMIT 25 OFFSET 475").map(({ id }) => id);
  const insertCandidate = (index: number) => store.insert(candidate, { firstName: "Ada", lastName: `Byron ${index}` });
  for (const [vacancyId, number] of [
    [few!, 300],
    [many!, 5000],
  ] as const) {
    const steps = store.find(vacancyStep, "vacancyId = ? ORDER BY ordering", vacancyId);
    for (let index = 0; index < number; index += 1) {
      // Deals the candidates out to the steps in turn. With 6 steps, index 13 goes to the second
      // step with ordering 2, so each step is numbered from 0 without gaps.
      const entry = { stepId: steps[index % steps.length]!.stepId, ordering: Math.floor(index / steps.length) };
      writeHiring(
        { service, tenant, store, at: store.now(), author: null },
        { candidateId: insertCandidate(index), vacancyId, steps: [entry] },
      );
    }
  }
  // Read after the boards are filled, so there are at least their 5,300 candidates to reuse.
  const people = store.all<{ id: Id }>("SELECT id FROM candidate");
  // The store must have more than 475 vacancies, or the page is empty and there is no vacancy to
  // assign. A full page gets 4,000 hirings per vacancy.
  for (let index = 0; index < 100_000; index += 1) {
    const candidateId = people[index % people.length]!.id;
    store.insert(candidateHiring, { candidateId, vacancyId: vacancyPage[index % vacancyPage.length]!, status: "archived" });
  }
  return { few: few!, many: many! };
}
