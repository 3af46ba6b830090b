import { Outlet } from "react-router";
import type { Section } from "./section.ts";
import { useSectionRoot } from "./useSectionRoot.ts";

/** Stands around all pages of a section. */
export function SectionRoot({ section: { key, address, hooks } }: { section: Section<any> }) {
  useSectionRoot({ path: address, title: `${key}:navMenu.${key}`, hooks, list: hooks.useList() });
  return <Outlet />;
}
