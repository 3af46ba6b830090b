import { Suspense, type ComponentType, type ReactNode } from "react";
import { registry } from "#core/registry.ts";
import { normalizeTrayItems } from "./trayItems.ts";

/** A tool that stands over a page's content. One that draws nothing here leaves no box behind. */
const TrayBox = ({ children }: { children: ReactNode }) => (
  <div className="size-10 overflow-hidden rounded-md border border-line bg-surface empty:hidden sm:size-8 [&_.MuiIconButton-root]:size-full [&_.MuiIconButton-root]:rounded-none [&_.MuiIconButton-root]:text-text">
    <Suspense>{children}</Suspense>
  </div>
);

type ExternalTrayProps = {
  tools?: ComponentType[];
  /** On phones too the tools stand beside each other: a title begins below them. */ isRow?: boolean;
};

/** The corner for tools on pages outside the main layout; without tools of its own a page shows the registered ones. */
export function ExternalTray({ tools, isRow = false }: ExternalTrayProps) {
  const shown = tools ?? normalizeTrayItems(registry.layout?.externalTray).map(({ component }) => component);
  return (
    <div className={`absolute top-3 right-3 z-20 flex items-end gap-2 sm:top-4 sm:right-4 sm:flex-row ${isRow ? "" : "flex-col"}`}>
      {shown.map((Tool, index) => (
        <TrayBox key={index}>
          <Tool />
        </TrayBox>
      ))}
    </div>
  );
}
