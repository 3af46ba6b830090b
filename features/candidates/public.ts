export { useHirings, type StepChange } from "./hirings.ts";
export { useCandidateById, useCandidateOperations, type CandidateEntry, type HiringEntry } from "./store.ts";
export { CandidatesMultiSelectField, CandidatesSingleSelectField } from "./pickers.tsx";
export { HiringActionsMenu } from "./hiring/menu/HiringActionsMenu.tsx";
export { useFinishHiring } from "./hiring/steps/useFinishHiring.tsx";
export { useStepNote } from "./hiring/steps/useStepNote.tsx";
export { useCandidateCommands } from "./useCandidateCommands.tsx";
export { useAddToVacancy } from "./hiring/fields/useAddToVacancy.tsx";
export { CandidateHistory, CandidateProfile, CandidatesMainInfoBox, CandidatesForm } from "./lazyParts.ts";
