import type { Permission } from "#common/permissions/index.ts";
import type { RouteDescriptor } from "#core/feature.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="files:navMenu.files" />;
const read: Permission[] = ["files.module.read"];

/** A file opens over the folder it lies in. */
const file: RouteDescriptor[] = [{ path: ":id" }];

export const filesRoutes: RouteDescriptor[] = [
  {
    path: "files",
    permissions: read,
    element: <Section />,
    children: [
      { index: true, element: unbuilt },
      { path: "new", element: unbuilt, permissions: ["files.module.write"] },
      { path: "storage", element: unbuilt, permissions: read },
      { path: "personal", element: unbuilt, permissions: read, children: file },
      { path: "trash", element: unbuilt, permissions: read, children: file },
      { path: "home", element: unbuilt, permissions: read, children: file },
      { path: "folders/:folderId", element: unbuilt, children: file },
      { path: ":id", element: unbuilt },
    ],
  },
];
