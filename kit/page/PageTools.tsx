import { createContext, use, type ReactNode } from "react";
import { createPortal } from "react-dom";

/** Where the page's title has room for tools. */
export const PageToolsContainer = createContext<HTMLElement | null>(null);

/** Stands at the end of the page's title, though what it belongs to lies further below. In a dialog there is no such place. */
export function PageTools({ children }: { children: ReactNode }) {
  const place = use(PageToolsContainer);
  return place && createPortal(children, place);
}
