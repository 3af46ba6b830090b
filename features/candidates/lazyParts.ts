/*
 * Wraps four candidate components so that the module of each is imported on demand; the profile
 * and the form also pass through `untilReady`, and the string names the export to take from the
 * module.
 */
import { lazyNamed, untilReady } from "#core/lazy.ts";

// components that other features show in dialogs, loaded on demand
export const CandidateProfile = lazyNamed(() => import("./profile/CandidateProfile.tsx").then(untilReady), "CandidateProfile");
export const CandidateHistory = lazyNamed(() => import("./history/CandidateHistory.tsx"), "CandidateHistory");
export const CandidatesForm = lazyNamed(() => import("./form/CandidatesForm.tsx").then(untilReady), "CandidatesForm");
export const CandidatesMainInfoBox = lazyNamed(() => import("./profile/pieces.tsx"), "CandidatesMainInfoBox");
