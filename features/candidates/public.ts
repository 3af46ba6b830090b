export { useHirings, useIsHiringSaved, type HiringValues, type StepChange } from "./hirings.ts";
export { useCandidate, useCandidatesList, useCandidatesSelect, type CandidateEntry, type HiringEntry } from "./store.ts";
export { CandidatesHiringStatusSelectField, CandidatesStatusFilter } from "./list/choiceFilters.tsx";
export { CandidatesMultiSelectField, CandidatesSingleSelectField } from "./pickers.tsx";
export { StepStatusIcon } from "./hiring/steps/StepStatusIcon.tsx";
export { useFinishHiring } from "./hiring/steps/useFinishHiring.tsx";
export { useStepNote } from "./hiring/steps/useStepNote.tsx";
export { useAddToVacancy } from "./hiring/fields/useAddToVacancy.tsx";
