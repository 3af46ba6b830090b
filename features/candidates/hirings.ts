import type { Id } from "#common/api.ts";
import type { HiringState, HiringStatus, HiringStepStatus } from "#common/records/candidateHiring.ts";
import { joinsOf } from "#core/records/joined.ts";
import { forgetRecords, patchRecords } from "#core/records/recordsSlice.ts";
import { useRecord, useRecordLookup, useRecords } from "#core/records/useRecords.ts";
import { get, patch, post, remove, withConfirmation, type ApiResponse } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { changeParams, withSavedRelations } from "#core/requests/savedRelations.ts";
import { useAppStore, type RootState } from "#core/state/hooks.ts";
import type { AutomationAnswer } from "#features/automations/public.ts";
import { candidates, type HiringEntry } from "./store.ts";

/** A change of a step. The step that becomes "pending" is the new current one. */
export type StepChange = { stepId: Id; status?: HiringStepStatus; note?: string | null; ordering?: number };

/** Values of a hiring from a form or a move. Omitted ones stay unchanged. */
export type HiringValues = {
  vacancyId?: Id;
  status?: HiringStatus;
  steps?: StepChange[];
  /** The step and status before the move, by which the service detects that a colleague has moved the candidate meanwhile. */
  from?: HiringState | undefined;
  automationParams?: AutomationAnswer[];
  candidateCashSalary?: string | null;
  candidateCashCurrency?: string | null;
  platformFee?: string | null;
  platformId?: Id | null;
  locationId?: Id | null;
  employmentIds?: Id[];
  closedAt?: string | null;
};

const path = ["candidates", "vacancies"];
const relations = ["vacancy", "candidate", "candidate_steps", "location", "platform", "employments"];
const params = { relations };

/** Returns a saved hiring with its relations. */
async function complete(request: Promise<ApiResponse>): Promise<ApiResponse> {
  const saved = await withConfirmation("candidatesVacancy", request);
  return withSavedRelations(saved, [...path, saved.result], relations);
}

/** Returns the candidate's name for messages, because a hiring has none. */
function candidateName({ entities, result }: ApiResponse, _: unknown, { records }: RootState): string {
  // the response to a deletion can lack the candidate
  const candidateId = entities.candidatesVacancy?.[result]?.candidateId ?? records.candidatesVacancy?.[result]?.candidateId;
  return records.candidate?.[candidateId ?? ""]?.name ?? "";
}

const { useRequests, useRequest } = declareRequests(
  "candidates.hirings",
  {
    load: (id: Id, signal: AbortSignal) => get([...path, id], { params, signal }),
    create: (values: HiringValues & { candidateId: Id; vacancyId: Id }) => complete(post(path, values, { params: changeParams(params) })),
    update: ({ id, ...values }: HiringValues & { id: Id }) => complete(patch([...path, id], values, { params: changeParams(params) })),
    remove: (id: Id) => remove([...path, id]),
    loadLinks: (candidateId: Id) => get(["candidates", "common", candidateId], { params: { relations: "tokens" } }),
  },
  {
    successMessages: { create: candidateName, update: candidateName, remove: candidateName },
    showMessage: (response) =>
      candidates.store.item.actions.touchResponse(
        // the message says that the candidate was updated, also if the hiring was created or deleted
        response.type === "success" ? { ...response, data: { ...response.data, name: "update" } } : response,
      ),
  },
);

const joins = joinsOf("candidatesVacancy", [
  "candidate.tags",
  "linkedSteps.step",
  "platform",
  "location",
  "employments",
  "vacancy.department",
  "vacancy.vacancySteps.automations.template",
  "vacancy.vacancySteps.automations.messageAccount",
  "vacancy.vacancySteps.automations.survey",
  "vacancy.vacancySteps.automations.quiz",
  "vacancy.vacancySteps.step.automations.template",
  "vacancy.vacancySteps.step.automations.messageAccount",
  "vacancy.vacancySteps.step.automations.survey",
  "vacancy.vacancySteps.step.automations.quiz",
]);

/** Checks whether the entered step assigns a form or a test, which the candidate's page shows. */
const hasAssignment = ({ automationParams = [] }: HiringValues) =>
  automationParams.some(({ enable, additional = {} }) => enable && ("surveyId" in additional || "quizId" in additional));

/** Loads, creates, updates and deletes hirings. Each function returns undefined if the request failed. */
export function useHirings() {
  const { dispatch, getState } = useAppStore();
  const { create, update, remove, loadLinks, ...requests } = useRequests();
  async function updateHiring(values: Parameters<typeof update>[0]) {
    const response = await update(values);
    const candidateId = response?.entities.candidatesVacancy?.[response.result]?.candidateId;
    if (candidateId && hasAssignment(values)) void loadLinks(candidateId);
    return response;
  }
  return {
    ...requests,
    update: updateHiring,
    async create(values: Parameters<typeof create>[0]) {
      const response = await create(values);
      const { candidateId: id } = values;
      if (response && hasAssignment(values)) void loadLinks(id);
      const existingIds = getState().records.candidate?.[id]?.linkedVacancies;
      if (response && existingIds) {
        const linkedVacancies = [...new Set([...existingIds, response.result])];
        dispatch(patchRecords({ candidate: { [id]: { id, linkedVacancies } } }));
      }
      return response;
    },
    /** Updates a hiring. If the request is refused or gets no response, it is reloaded, since the page may be out of date. */
    async updateOrReload(values: Parameters<typeof update>[0]) {
      const response = await updateHiring(values);
      if (!response) void requests.load(values.id);
      return response;
    },
    async remove(id: Id) {
      const response = await remove(id);
      if (response) dispatch(forgetRecords({ kind: "candidatesVacancy", ids: [id] }));
      else void requests.load(id);
      return response;
    },
    /** Returns a hiring from the store. */
    get: useRecordLookup<HiringEntry & { candidate?: { id: Id; name: string; email?: string | null } | null }>("candidatesVacancy", joins),
  };
}

/** Returns a hiring and subscribes to its changes. */
export const useHiring = (id: Id) => useRecord<HiringEntry>("candidatesVacancy", id, joins);
export const useHiringsOf = (ids: Id[]) => useRecords<HiringEntry>("candidatesVacancy", ids, joins);

/** Returns whether a change of a hiring is being saved. */
export const useIsSavingHiring = () => useRequest("update").status === "loading";
