export { assignToCandidate, findUnavailableReason } from "./links.ts";
export { broadcastTest } from "./news.ts";
export { countOwnTestResults as countLookedAfter } from "./permissions.ts";
