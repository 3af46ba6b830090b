export { assignToCandidate, findUnavailableReason } from "./links.ts";
export { broadcastTest } from "./news.ts";
export { countLookedAfter } from "./permissions.ts";
