import type { ReactNode } from "react";
import { Navigate } from "react-router";
import { rightsOf, type Rights } from "#common/permissions/index.ts";
import type { RouteDescriptor } from "#core/feature.ts";
import { Section, type SectionProps } from "./Section.tsx";

type DictionaryPages = {
  module?: SectionProps["module"];
  /** What lets somebody in, and what to the forms; both carry the dictionary's name unless said otherwise. */
  rights?: Rights;
  /** The section's root, once it has one. */
  root?: ReactNode;
  list: ReactNode;
  create: ReactNode;
  edit: ReactNode;
  /** False where the address of a record leads nowhere. */
  opensRecord?: boolean;
};

/** The addresses of a dictionary: a list, and a form for a new and for a known record. */
export function dictionaryRoutes(
  name: string,
  { module, rights = rightsOf(name), root, list, create, edit, opensRecord = true }: DictionaryPages,
): RouteDescriptor[] {
  const [read, write] = [[rights.read], [rights.write]];
  return [
    {
      path: name,
      permissions: read,
      element: <Section module={module}>{root}</Section>,
      children: [
        { index: true, element: list },
        { path: "new", element: create, permissions: write },
        ...(opensRecord ? [{ path: ":id", element: <Navigate to="./edit" replace />, permissions: write }] : []),
        { path: ":id/edit", element: edit, permissions: write },
      ],
    },
  ];
}
