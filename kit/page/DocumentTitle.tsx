import { useEffect, type ReactNode } from "react";
import { usePageTitle } from "#core/navigation/usePageTitle.ts";

/** Keeps the window's title in step with what the pages set. */
export function DocumentTitle({ children }: { children: ReactNode }) {
  const { title } = usePageTitle();
  useEffect(() => void (document.title = title), [title]);
  return children;
}
