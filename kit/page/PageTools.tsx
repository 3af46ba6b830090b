import { createContext, use, type ReactNode } from "react";
import { createPortal } from "react-dom";

/** Element for tools next to the page's title. */
export const PageToolsContainer = createContext<HTMLElement | null>(null);

/** Renders its children next to the page's title. Has no effect in dialogs. */
export function PageTools({ children }: { children: ReactNode }) {
  const container = use(PageToolsContainer);
  return container && createPortal(children, container);
}
