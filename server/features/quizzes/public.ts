export { assignToCandidate, findUnavailableReason } from "./links.ts";
export { broadcastTest } from "./news.ts";
export { countResultsForResponsible } from "./permissions.ts";
