import { useEffect, useMemo } from "react";
import { coreSlice, darkQuery, type ThemePreference } from "./coreSlice.ts";
import { useAppDispatch, useAppSelector } from "./hooks.ts";

export function useThemePreference() {
  const preferTheme = useAppSelector((state) => state.core.theme);
  const prefersDark = useAppSelector((state) => state.core.prefersDark);
  const dispatch = useAppDispatch();
  const systemTheme = prefersDark ? "dark" : "light";
  const currentTheme = preferTheme === "light" || preferTheme === "dark" ? preferTheme : systemTheme;
  return useMemo(
    () => ({
      /** Theme selected by the user, or "auto". */
      preferTheme,
      /** Whether the operating system prefers the dark theme. */
      prefersDark,
      /** Theme to display. */
      currentTheme,
      set: (theme: ThemePreference) => void dispatch(coreSlice.actions.setThemeOption(theme)),
    }),
    [preferTheme, prefersDark, currentTheme, dispatch],
  );
}

/** Adds the class "dark" to the page in the dark theme, which changes every colour. Mounted once, by the application's root. */
export function useDarkClass() {
  const { currentTheme } = useThemePreference();
  useEffect(() => void document.documentElement.classList.toggle("dark", currentTheme === "dark"), [currentTheme]);
}

export function usePrefersDarkListener() {
  const dispatch = useAppDispatch();
  useEffect(() => {
    const query = matchMedia(darkQuery);
    const update = () => void dispatch(coreSlice.actions.setPrefersDark(query.matches));
    update();
    query.addEventListener("change", update);
    return () => query.removeEventListener("change", update);
  }, [dispatch]);
}
