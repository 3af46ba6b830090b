import type { ReactNode } from "react";
import { Outlet } from "react-router";
import type { TenantModule } from "#common/api.ts";
import { RequireModule } from "#core/session/gates.tsx";
import { LazyBoundary } from "../feedback/LazyBoundary.tsx";

export type SectionProps = {
  /** The company must have this module, or one of these. */
  module?: TenantModule | TenantModule[];
  /** The section's root, which draws the pages in its outlet. */
  children?: ReactNode;
};

/** The element of a section's route. Who may not enter never loads the section's code. */
export function Section({ module, children = <Outlet /> }: SectionProps) {
  const section = <LazyBoundary>{children}</LazyBoundary>;
  return module ? <RequireModule module={module}>{section}</RequireModule> : section;
}
