export { candidates, findCandidates } from "../candidates.ts";
export { applyStepType, writeHiring } from "./hirings/change.ts";
export { hasVacancySql, isInProgressSql } from "./hirings/counted.ts";
export { addHiringHistory, type ChangeContext } from "./hirings/history.ts";
export { countHirings } from "./hirings/kind.ts";
export { addVacancies, broadcastCandidate, candidateKind } from "./kind.ts";
export { readableWithHirings, canSeeCandidate, visibleCandidates } from "./permissions.ts";
