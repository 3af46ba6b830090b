export { askCandidate, whyNotTaken } from "./links.ts";
export { announceTest } from "./news.ts";
export { countLookedAfter } from "./permissions.ts";
