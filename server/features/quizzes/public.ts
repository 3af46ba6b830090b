// `findUnavailableReason` returns why a test can neither be assigned nor taken now.
export { assignToCandidate, findUnavailableReason } from "./links.ts";
export { broadcastTest } from "./notifications.ts";
export { countResultsForResponsible } from "./permissions.ts";
