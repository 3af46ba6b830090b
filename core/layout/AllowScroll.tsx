import { createContext, useMemo, useState, type ReactNode } from "react";

/** Whether the layout scrolls to the top after a navigation. Pages that manage scrolling themselves disable it. */
export const AllowScrollContext = createContext({ allowScroll: true, setAllowScroll: (_flag: boolean) => {} });

export function AllowScrollProvider({ children }: { children: ReactNode }) {
  const [allowScroll, setAllowScroll] = useState(true);
  const value = useMemo(() => ({ allowScroll, setAllowScroll }), [allowScroll]);
  return <AllowScrollContext value={value}>{children}</AllowScrollContext>;
}
