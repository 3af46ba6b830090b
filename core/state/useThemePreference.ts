import { useEffect, useMemo } from "react";
import { coreSlice, darkQuery, type ThemePreference } from "./coreSlice.ts";
import { useAppDispatch, useAppSelector } from "./hooks.ts";

export function useThemePreference() {
  const preferTheme = useAppSelector((state) => state.core.theme);
  const prefersDark = useAppSelector((state) => state.core.prefersDark);
  const dispatch = useAppDispatch();
  const currentTheme: "light" | "dark" = preferTheme === "light" || preferTheme === "dark" ? preferTheme : prefersDark ? "dark" : "light";
  return useMemo(
    () => ({
      preferTheme,
      prefersDark,
      currentTheme,
      set: (theme: ThemePreference) => void dispatch(coreSlice.actions.setThemeOption(theme)),
    }),
    [preferTheme, prefersDark, currentTheme, dispatch],
  );
}

/** Marks the page dark, which changes every colour. Mounted once, by the application's root. */
export function useDarkClass() {
  const { currentTheme } = useThemePreference();
  useEffect(() => void document.documentElement.classList.toggle("dark", currentTheme === "dark"), [currentTheme]);
}

export function usePrefersDarkListener() {
  const dispatch = useAppDispatch();
  useEffect(() => {
    const query = matchMedia(darkQuery);
    const store = () => void dispatch(coreSlice.actions.setPrefersDark(query.matches));
    store();
    query.addEventListener("change", store);
    return () => query.removeEventListener("change", store);
  }, [dispatch]);
}
