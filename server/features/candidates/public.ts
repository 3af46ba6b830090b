export { candidates, findCandidates } from "../candidates.ts";
// `applyStepType` closes or reopens the hirings on a step after its type has changed.
export { applyStepType, writeHiring } from "./hirings/change.ts";
export { hasVacancySql, isInProgressSql } from "./hirings/counted.ts";
export { addHiringHistory, type ChangeContext } from "./hirings/history.ts";
export { countHirings } from "./hirings/kind.ts";
// `addVacancies` adds the hirings, with their vacancies, to the candidates in a response.
export { addVacancies, broadcastCandidate, candidateKind } from "./kind.ts";
// `readableWithHirings` returns the permission for records that hirings include, such as steps.
export { readableWithHirings, canReadCandidate, canSeeCandidate, visibleCandidates } from "./permissions.ts";
