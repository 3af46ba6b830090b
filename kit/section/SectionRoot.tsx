import { Outlet } from "react-router";
import type { Section } from "./section.ts";
import { useMayList } from "./useMayList.ts";
import { useSectionRoot } from "./useSectionRoot.ts";

/** Stands around all pages of a section. */
export function SectionRoot({ section }: { section: Section<any> }) {
  const { address, title, titleOf, param, hooks } = section;
  const list = hooks.useList();
  useSectionRoot({ path: address, title, titleOf, param, hooks, list: useMayList(section) ? list : undefined });
  return <Outlet />;
}
