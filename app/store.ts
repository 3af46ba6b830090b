/*
 * Creates the client's store once on import, for all importers to share.
 */
import { createAppStore } from "#core/state/createAppStore.ts";

export const appStore = createAppStore();
