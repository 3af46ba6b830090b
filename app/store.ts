import { features } from "#features/index.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { layoutStore } from "./layout/layoutSlice.ts";

export const appStore = createAppStore(features, [layoutStore]);
