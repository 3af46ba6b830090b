import { lazyNamed, waitUntilReady } from "#core/lazy.ts";

/** Loaded on demand, since many pages import this feature's public part but few show the form. */
export const OwnForm = lazyNamed(() => import("./form/OwnForm.tsx").then(waitUntilReady), "OwnForm");
