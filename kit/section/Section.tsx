import type { ReactNode } from "react";
import { Outlet } from "react-router";
import type { TenantModule } from "#common/api.ts";
import { RequireModule } from "#core/session/gates.tsx";
import { LazyBoundary } from "../feedback/LazyBoundary.tsx";

export type SectionProps = {
  /** Required module, or several of which one is sufficient. */
  module?: TenantModule | TenantModule[];
  /** Root component of the section, with an outlet for its pages. */
  children?: ReactNode;
};

/** Element of a section's route. Without access, the section's code does not load. */
export function Section({ module, children = <Outlet /> }: SectionProps) {
  const section = <LazyBoundary>{children}</LazyBoundary>;
  return module ? <RequireModule module={module}>{section}</RequireModule> : section;
}
