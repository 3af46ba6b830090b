import type { PageVisit } from "#core/feature.ts";
import { vacancies } from "#features/vacancies/public.ts";
import { markRequested, prefetchRecord } from "#kit/section/prepared.ts";
import { loadCards, openBoard, readBoard } from "./board/store.ts";

/** Asks for a vacancy and the cards of its board while the page is on its way. */
export async function prefetchBoard(visit: PageVisit) {
  const { store, params } = visit;
  const vacancyId = params.vacancyId!;
  const { vacancyId: open } = readBoard(store.getState());
  // a dialog comes over the board that is there
  if (open === vacancyId) return;
  const vacancy = prefetchRecord(vacancies, { ...visit, params: { id: vacancyId } }, true);
  // another board keeps its cards until the page has turned to this one
  if (!open) {
    markRequested(`/kanban/${vacancyId}`, visit);
    store.dispatch(openBoard(vacancyId));
    await store.dispatch(loadCards({ vacancyId }));
  }
  await vacancy;
}
