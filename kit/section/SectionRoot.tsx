/*
 * Swaps the child routes of a section for a failure notice as long as useSectionRoot returns a
 * retry function, so that a form does not open without its record.
 */
import { Outlet } from "react-router";
import { RecordFailed } from "./RecordFailed.tsx";
import type { Section } from "./section.ts";
import { useCanList } from "./useCanList.ts";
import { useSectionRoot } from "./useSectionRoot.ts";

/** Wrapper of all pages in a section. */
export function SectionRoot({ section }: { section: Section<any> }) {
  const { url, title, windowTitleOf, param, hooks } = section;
  // Hooks must run on every render, so the permission only decides whether the list is passed on.
  const list = hooks.useList();
  const canList = useCanList(section);
  const retry = useSectionRoot({ path: url, title, windowTitleOf, param, hooks, list: canList ? list : undefined });
  return retry ? <RecordFailed url={canList ? url : "/"} retry={retry} /> : <Outlet />;
}
