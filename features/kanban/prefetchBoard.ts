import type { PageVisit } from "#core/feature.ts";
import { vacancies } from "#features/vacancies/public.ts";
import { markRequested, prefetchRecord } from "#kit/section/prepared.ts";
import { loadCards, openBoard, readBoard } from "./board/store.ts";

/** Loads a vacancy and the cards of its board in parallel with the page's code. */
export async function prefetchBoard(visit: PageVisit) {
  const { store, params } = visit;
  const vacancyId = params.vacancyId!;
  const { vacancyId: openVacancyId } = readBoard(store.getState());
  // within the same board, a navigation only opens or closes a dialog
  if (openVacancyId === vacancyId) return;
  const isBackground = true;
  const vacancy = prefetchRecord(vacancies, { ...visit, params: { id: vacancyId } }, isBackground);
  // another open board keeps its cards until the page changes to the new vacancy; the page then loads the new cards itself
  if (!openVacancyId) {
    markRequested(`/kanban/${vacancyId}`, visit);
    store.dispatch(openBoard(vacancyId));
    await store.dispatch(loadCards({ vacancyId }));
  }
  await vacancy;
}
