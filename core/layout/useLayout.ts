import { use, useMemo, useSyncExternalStore } from "react";
import { useAppSelector, useAppStore, type RootState } from "../state/hooks.ts";
import { AllowScrollContext } from "./AllowScroll.tsx";
import {
  LAYOUT_DESKTOP_MIN_WIDTH,
  LAYOUT_TABLET_MIN_WIDTH,
  layoutsSlice,
  layoutsStoreKey,
  MenuVariant,
  MenuWidth,
  type LayoutsState,
} from "./layoutSlice.ts";

const { setMenuWidth, toggleMenu, setScrollPosition, toggleSnowAnimation } = layoutsSlice.actions;
const read = (state: RootState) => state[layoutsStoreKey] as LayoutsState;

/** Returns the navigation menu's state, and a function to toggle it. Unlike `useLayout`, it does not re-render on resizing. */
export function useMenu() {
  const menu = useAppSelector((state) => read(state).menu);
  const store = useAppStore();
  const toggle = useMemo(() => {
    const full = { width: MenuWidth.FULL, variant: MenuVariant.LARGE };
    const small = { width: MenuWidth.SMALL, variant: MenuVariant.SMALL };
    return () => {
      const { dispatch, getState } = store;
      // On desktops, the menu is always visible, and changes its width. On smaller screens, it opens and closes.
      if (innerWidth >= LAYOUT_DESKTOP_MIN_WIDTH) {
        const isSmall = read(getState()).menu.variant === MenuVariant.SMALL;
        return void dispatch(setMenuWidth(isSmall ? full : small));
      }
      if (innerWidth >= LAYOUT_TABLET_MIN_WIDTH) dispatch(setMenuWidth(full));
      dispatch(toggleMenu());
    };
  }, [store]);
  return { menu, toggle };
}

function subscribeToResize(listener: () => void) {
  addEventListener("resize", listener);
  return () => removeEventListener("resize", listener);
}

export function useWindowSize() {
  const width = useSyncExternalStore(subscribeToResize, () => innerWidth);
  const height = useSyncExternalStore(subscribeToResize, () => innerHeight);
  return useMemo(() => ({ width, height }), [width, height]);
}

/** Returns the state of the layout around a page. */
export function useLayout() {
  const scrolling = use(AllowScrollContext);
  const { menu, toggle } = useMenu();
  const window = useWindowSize();
  const isBottom = useAppSelector((state) => read(state).isBottom);
  const { dispatch } = useAppStore();
  return {
    ...scrolling,
    menu,
    toggle,
    /** Width of the docked menu. */
    padding: window.width >= LAYOUT_DESKTOP_MIN_WIDTH ? `${menu.width}px` : 0,
    window,
    isBottom,
    setIsBottom: (flag: boolean) => void dispatch(setScrollPosition(flag)),
  };
}

export function useSnowAnimation() {
  const snowAnimationEnabled = useAppSelector((state) => read(state).snowAnimationEnabled);
  const { dispatch } = useAppStore();
  return { snowAnimationEnabled, toggleSnowAnimation: () => void dispatch(toggleSnowAnimation()) };
}
