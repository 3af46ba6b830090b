export { useHirings, useIsHiringSaved, type AutomationAnswer, type HiringValues, type StepChange } from "./hirings.ts";
export { useCandidate, useCandidatesList, useCandidatesSelect, type CandidateEntry, type HiringEntry } from "./store.ts";
