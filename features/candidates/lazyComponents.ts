import { lazyNamed, waitUntilReady } from "#core/lazy.ts";

// Components that other features show in dialogs, loaded on demand. `waitUntilReady` also loads the cards that other features add.
export const CandidateProfile = lazyNamed(() => import("./profile/CandidateProfile.tsx").then(waitUntilReady), "CandidateProfile");
export const CandidateHistory = lazyNamed(() => import("./history/CandidateHistory.tsx"), "CandidateHistory");
export const CandidatesForm = lazyNamed(() => import("./form/CandidatesForm.tsx").then(waitUntilReady), "CandidatesForm");
export const CandidatesMainInfoBox = lazyNamed(() => import("./profile/profileCards.tsx"), "CandidatesMainInfoBox");
