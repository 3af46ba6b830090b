export { assignToCandidate, findUnassignableReason as whyNotAsked } from "./assignable.ts";
export { broadcastForm as announceForm } from "./news.ts";
