import type { Permission } from "#common/permissions/index.ts";
import type { RouteDescriptor } from "#core/feature.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="candidates:navMenu.candidates" />;

/** Who may change any part of a candidate's record opens its form. */
const formParts: Permission[] = [
  "candidates.information.additional.contacts.write",
  "candidates.information.main.write",
  "candidates.information.vacancies.write",
  "candidates.information.tags.write",
  "candidates.information.languages.write",
  "candidates.information.skills.write",
  "candidates.information.platforms.write",
  "candidates.information.salary.write",
  "candidates.information.files.write",
  "candidates.information.customFields.write",
  "candidates.information.education.write",
  "candidates.information.recruiter.write",
];

export const candidatesRoutes: RouteDescriptor[] = [
  {
    path: "candidates",
    permissions: ["candidates.information.main.read"],
    element: <Section module="recruiting" />,
    children: [
      { index: true, element: unbuilt },
      { path: "new", element: unbuilt, permissions: ["candidates.create"] },
      { path: ":id", element: unbuilt },
      { path: ":id/edit", element: unbuilt, permissions: formParts, compare: "some" },
      { path: ":id/history", element: unbuilt, permissions: ["candidates.information.history.read"] },
      { path: ":id/forms", element: unbuilt, permissions: ["candidates.information.testsForms.read"] },
      { path: ":id/tests", element: unbuilt, permissions: ["candidates.information.testsForms.read"] },
      { path: ":id/files", element: unbuilt, permissions: ["candidates.information.files.read"] },
      { path: ":id/assign", element: unbuilt },
      { path: ":id/files/:fileId", element: unbuilt, permissions: ["candidates.information.files.read"] },
      { path: ":id/forms/evaluations", element: unbuilt, permissions: ["candidates.information.surveys.evaluation.results.other.read"] },
    ],
  },
];
