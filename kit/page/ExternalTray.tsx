import { Suspense, type ComponentType, type ReactNode } from "react";
import { registry } from "#core/registry.ts";
import { normalizeTrayItems } from "./trayItems.ts";

/** Wrapper of a tool, hidden if the tool renders nothing. */
const TrayBox = ({ children }: { children: ReactNode }) => (
  <div className="size-10 overflow-hidden rounded-md border border-line bg-surface empty:hidden sm:size-8 [&_.MuiIconButton-root]:size-full [&_.MuiIconButton-root]:rounded-none [&_.MuiIconButton-root]:text-text">
    <Suspense>{children}</Suspense>
  </div>
);

type ExternalTrayProps = {
  tools?: ComponentType[];
  /** Keeps the tools in a row on phones, for pages whose title is below them. */
  isRow?: boolean;
};

/** Tools at the corner of pages outside the main layout. Defaults to the registered ones. */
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
