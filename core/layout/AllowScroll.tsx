import { createContext, useMemo, useState, type ReactNode } from "react";

/** Whether the layout may scroll the page back to its top after a navigation. Pages that scroll by themselves forbid it. */
export const AllowScrollContext = createContext({ allowScroll: true, setAllowScroll: (_flag: boolean) => {} });

export function AllowScrollProvider({ children }: { children: ReactNode }) {
  const [allowScroll, setAllowScroll] = useState(true);
  const value = useMemo(() => ({ allowScroll, setAllowScroll }), [allowScroll]);
  return <AllowScrollContext value={value}>{children}</AllowScrollContext>;
}
