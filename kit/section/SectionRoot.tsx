import { Outlet } from "react-router";
import { RecordFailed } from "./RecordFailed.tsx";
import type { Section } from "./section.ts";
import { useMayList } from "./useMayList.ts";
import { useSectionRoot } from "./useSectionRoot.ts";

/** Stands around all pages of a section. */
export function SectionRoot({ section }: { section: Section<any> }) {
  const { address, title, titleOf, param, hooks } = section;
  const list = hooks.useList();
  const mayList = useMayList(section);
  const retry = useSectionRoot({ path: address, title, titleOf, param, hooks, list: mayList ? list : undefined });
  return retry ? <RecordFailed address={mayList ? address : "/"} retry={retry} /> : <Outlet />;
}
