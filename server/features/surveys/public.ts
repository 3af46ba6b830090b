export { assignToCandidate, whyNotAsked } from "./asking.ts";
export { announceForm } from "./news.ts";
