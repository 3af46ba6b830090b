import type { ComponentType } from "react";
import { Outlet } from "react-router";
import { RecordFormPage, type RecordFormProps } from "./RecordFormPage.tsx";
import type { Section, SectionRecord } from "./section.ts";
import { useSectionRoot } from "./useSectionRoot.ts";

type OwnPages<T extends SectionRecord> = {
  List: ComponentType;
  /** The form of a new and of a known record. */
  Form: ComponentType<RecordFormProps<T>>;
  /** The page on which a record is looked at, where there is one. */
  View?: ComponentType;
};

/** The pages of a section, under the names by which its descriptor loads them. */
export type SectionPages = Record<"Root" | "List" | "Create" | "View" | "Edit", ComponentType>;

export function sectionPages<T extends SectionRecord>(section: Section<T>, { List, Form, View = Outlet }: OwnPages<T>): SectionPages {
  const { key, address, hooks } = section;
  return {
    /** Stands around all pages of the section. */
    Root() {
      useSectionRoot({ path: address, title: `${key}:navMenu.${key}`, item: hooks.useItem(), list: hooks.useList() });
      return <Outlet />;
    },
    List,
    Create: () => <RecordFormPage section={section} form={Form} isNew />,
    View,
    Edit: () => <RecordFormPage section={section} form={Form} />,
  };
}
