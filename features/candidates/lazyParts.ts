import { lazyNamed, untilReady } from "#core/lazy.ts";

// what others show in a dialog: their pages need not wait for it
export const CandidateProfile = lazyNamed(() => import("./profile/CandidateProfile.tsx").then(untilReady), "CandidateProfile");
export const CandidateHistory = lazyNamed(() => import("./history/CandidateHistory.tsx"), "CandidateHistory");
export const CandidatesForm = lazyNamed(() => import("./form/CandidatesForm.tsx").then(untilReady), "CandidatesForm");
export const CandidatesMainInfoBox = lazyNamed(() => import("./profile/pieces.tsx"), "CandidatesMainInfoBox");
