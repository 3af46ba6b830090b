export { assignToCandidate, findUnavailableReason } from "./links.ts";
export { broadcastTest } from "./news.ts";
export { countOwnTestResults } from "./permissions.ts";
