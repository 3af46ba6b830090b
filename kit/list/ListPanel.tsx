import type { ReactNode } from "react";
import { PageBody } from "../page/PageBody.tsx";

type ListPanelProps = { children?: ReactNode; topBar?: ReactNode; bottomBar?: ReactNode };

/** The surface on which a list lies, with its search above and its paging below. */
export const ListPanel = ({ children, topBar, bottomBar }: ListPanelProps) => (
  <PageBody asPaper disablePadding fullHeight top={topBar} bottom={bottomBar}>
    {children}
  </PageBody>
);
