import { features } from "#features/index.ts";
import { layoutStore } from "#core/layout/layoutSlice.ts";
import { createAppStore } from "#core/state/createAppStore.ts";

export const appStore = createAppStore(features, [layoutStore]);
