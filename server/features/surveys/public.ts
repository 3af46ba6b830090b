export { assignToCandidate, findUnassignableReason as whyNotAsked } from "./asking.ts";
export { broadcastForm as announceForm } from "./news.ts";
