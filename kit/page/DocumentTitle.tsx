/*
 * Copies the current page title to the document whenever it changes, and renders its children as
 * they are.
 */
import { useEffect, type ReactNode } from "react";
import { usePageTitle } from "#core/navigation/usePageTitle.ts";

/** Updates the window's title. */
export function DocumentTitle({ children }: { children: ReactNode }) {
  const { title } = usePageTitle();
  useEffect(() => void (document.title = title), [title]);
  return children;
}
