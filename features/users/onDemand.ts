import { lazyNamed, untilReady } from "#core/lazy.ts";

/** Many pages have this folder's public part, and few of them a form. */
export const OwnForm = lazyNamed(() => import("./form/OwnForm.tsx").then(untilReady), "OwnForm");
