import type { ReactNode } from "react";
import { PageBody } from "../page/PageBody.tsx";

type ListPanelProps = { children?: ReactNode; topBar?: ReactNode; bottomBar?: ReactNode };

/** Background of a list, with bars above and below. */
export const ListPanel = ({ children, topBar, bottomBar }: ListPanelProps) => (
  <PageBody asPaper disablePadding fullHeight top={topBar} bottom={bottomBar}>
    {children}
  </PageBody>
);
