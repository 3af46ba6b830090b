import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import { clear } from "../state/coreSlice.ts";
import { addToStore } from "../state/stores.ts";

/** Window width in pixels from which the menu is docked. In narrower windows, it opens above the page. */
export const LAYOUT_DESKTOP_MIN_WIDTH = 992;
/** Minimum window width of tablets in pixels. */
export const LAYOUT_TABLET_MIN_WIDTH = 576;
/** Heights of the header and the footer in pixels. */
export const LAYOUT_HEADER_HEIGHT = 64;
export const LAYOUT_TOOLBAR_HEIGHT = 44;

export const MenuWidth = { FULL: 250, SMALL: 70 } as const;
export type MenuWidth = (typeof MenuWidth)[keyof typeof MenuWidth];
/** Whether the docked menu shows texts or is collapsed to icons. Changes together with its width. */
export const MenuVariant = { LARGE: "large", SMALL: "small" } as const;
export type MenuVariant = (typeof MenuVariant)[keyof typeof MenuVariant];

export type LayoutsState = {
  menu: { width: MenuWidth; open: boolean; variant: MenuVariant };
  snowAnimationEnabled: boolean;
  /** Whether the content is scrolled to its end. */
  isBottom?: boolean;
};

const initialState: LayoutsState = {
  menu: { width: MenuWidth.FULL, open: false, variant: MenuVariant.LARGE },
  snowAnimationEnabled: true,
};

export const layoutsStoreKey = "layouts";
export const layoutsPersistPaths = ["menu", "snowAnimationEnabled"];

export const layoutsSlice = createSlice({
  name: layoutsStoreKey,
  initialState,
  reducers: {
    setMenuWidth(state, { payload }: PayloadAction<{ width: MenuWidth; variant: MenuVariant }>) {
      Object.assign(state.menu, payload);
    },
    toggleMenu(state) {
      // A menu above the page opens at its full width, because only a docked one can be collapsed.
      if (state.menu.variant === MenuVariant.SMALL) Object.assign(state.menu, { width: MenuWidth.FULL, variant: MenuVariant.LARGE });
      state.menu.open = !state.menu.open;
    },
    setScrollPosition: (state, { payload }: PayloadAction<boolean>) => void (state.isBottom = payload),
    toggleSnowAnimation: (state) => void (state.snowAnimationEnabled = !state.snowAnimationEnabled),
  },
  extraReducers: (builder) => builder.addCase(clear, () => initialState),
});

addToStore({
  key: layoutsStoreKey,
  reducer: layoutsSlice.reducer,
  saved: { paths: layoutsPersistPaths, when: {} }, // for all signed-in users
});
