export { assignToCandidate, findUnassignableReason } from "./assignable.ts";
export { broadcastForm } from "./notifications.ts";
