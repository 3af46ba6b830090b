/*
 * Holds the state of the menu, the snow animation and the scroll position, and describes how the
 * store registers and saves it. Components change it through the slice's actions, and `clear`
 * resets it as a whole.
 */
import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import type { FeatureStore } from "#core/feature.ts";
import { clear } from "#core/state/coreSlice.ts";

export const MenuWidth = { FULL: 250, SMALL: 70 } as const;
export type MenuWidth = (typeof MenuWidth)[keyof typeof MenuWidth];
export const MenuVariant = { LARGE: "large", SMALL: "small" } as const;
export type MenuVariant = (typeof MenuVariant)[keyof typeof MenuVariant];

export type LayoutsState = {
  menu: { width: MenuWidth; open: boolean; variant: MenuVariant };
  snowAnimationEnabled: boolean;
  /** The content is scrolled to its end. */
  isBottom?: boolean;
};

const initialState: LayoutsState = {
  menu: { width: MenuWidth.FULL, open: false, variant: MenuVariant.LARGE },
  snowAnimationEnabled: true,
};

export const layoutsStoreKey = "layouts";
/**
 * `isBottom` is left out because it describes the current page, so it is undefined until the first
 * `setScrollPosition`.
 */
export const layoutsPersistPaths = ["menu", "snowAnimationEnabled"];

export const layoutsSlice = createSlice({
  name: layoutsStoreKey,
  initialState,
  reducers: {
    // Width and variant are not checked against each other, so the caller must pass a matching
    // pair, such as 250 with "large".
    setMenuWidth(state, { payload }: PayloadAction<{ width: MenuWidth; variant: MenuVariant }>) {
      Object.assign(state.menu, payload);
    },
    // Never collapses the menu, which takes `setMenuWidth`. A closed small menu goes from 70 px to
    // 250 px, large and open; a large one only flips `open`.
    toggleMenu(state) {
      if (state.menu.variant === MenuVariant.SMALL) Object.assign(state.menu, { width: MenuWidth.FULL, variant: MenuVariant.LARGE });
      state.menu.open = !state.menu.open;
    },
    // `void` matters: Immer throws if a reducer both changes the draft and returns another value.
    setScrollPosition: (state, { payload }: PayloadAction<boolean>) => void (state.isBottom = payload),
    toggleSnowAnimation: (state) => void (state.snowAnimationEnabled = !state.snowAnimationEnabled),
  },
  extraReducers: (builder) => builder.addCase(clear, () => initialState),
});

export const layoutStore: FeatureStore = {
  key: layoutsStoreKey,
  reducer: layoutsSlice.reducer,
  saved: [{ key: layoutsStoreKey, paths: layoutsPersistPaths, when: {} }],
};
