import { Outlet } from "react-router";
import type { Section } from "./section.ts";
import { useSectionRoot } from "./useSectionRoot.ts";

/** Stands around all pages of a section. */
export function SectionRoot({ section: { address, title, param, hooks } }: { section: Section<any> }) {
  useSectionRoot({ path: address, title, param, hooks, list: hooks.useList() });
  return <Outlet />;
}
