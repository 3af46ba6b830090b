import { useSyncExternalStore } from "react";
import { breakpoints } from "../theme/theme.tsx";

const steps = ["md", "lg", "xl"] as const;
export type WindowStep = (typeof steps)[number];

// Shared by the menus of all rows.
let queries: MediaQueryList[] | undefined;
const getQueries = () => (queries ??= steps.map((step) => matchMedia(`(min-width: ${breakpoints[step]}px)`)));

function subscribe(onChange: () => void) {
  for (const query of getQueries()) query.addEventListener("change", onChange);
  return () => getQueries().forEach((query) => query.removeEventListener("change", onChange));
}
const countPassed = () => getQueries().filter(({ matches }) => matches).length;

/** Returns a function that checks whether the window is at least as wide as a step. */
export function useWindowSteps() {
  const passed = useSyncExternalStore(subscribe, countPassed);
  return (step: WindowStep) => steps.indexOf(step) < passed;
}
