import { formKeys } from "#common/permissions/parts.ts";
import { userParts } from "#common/permissions/userParts.ts";
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const Root = lazyNamed(() => import("./UsersRoot.tsx"), "UsersRoot");
const CompanyMap = lazyNamed(() => import("./company-map/UsersCompanyMapPage.tsx"), "UsersCompanyMapPage");
const Profile = lazyNamed(() => import("./profile/UsersInfoPage.tsx"), "UsersInfoPage");
const Files = lazyNamed(() => import("./profile/UsersFilesPage.tsx"), "UsersFilesPage");
const Leaders = lazyNamed(() => import("./profile/UsersLeadersPage.tsx"), "UsersLeadersPage");

const unbuilt = <UnbuiltSection title="users:navMenu.users" />;

export const usersRoutes: RouteDescriptor[] = [
  {
    path: "users",
    permissions: ["users.module.read"],
    element: (
      <Section>
        <Root />
      </Section>
    ),
    children: [
      { index: true, element: unbuilt },
      { path: "new", element: unbuilt, permissions: ["users.module.write"] },
      { path: "company-map", element: <CompanyMap /> },
      { path: "invite", element: unbuilt },
      { path: ":id", element: <Profile />, permissions: ["users.information.general.other.read"] },
      { path: ":id/edit", element: unbuilt, permissions: formKeys(userParts), compare: "some" },
      { path: ":id/notifications", element: unbuilt },
      { path: ":id/forms", element: unbuilt, permissions: ["users.information.surveys.results.other.read"] },
      { path: ":id/tests", element: unbuilt, permissions: ["users.information.quizzes.results.other.read"] },
      { path: ":id/files", element: <Files />, permissions: ["users.information.files.other.read"] },
      { path: ":id/files/:fileId", element: <Files />, permissions: ["users.information.files.other.read"] },
      {
        path: ":id/processes",
        element: unbuilt,
        permissions: ["users.information.processes.active.visible.other.read", "users.information.processes.active.hidden.other.read"],
        compare: "some",
      },
      { path: ":id/leave", element: unbuilt, permissions: ["users.information.leaves.requests.other.read"] },
      { path: ":id/accruals-history", element: unbuilt, permissions: ["users.information.leaves.accruals.other.read"] },
      { path: ":id/assign", element: unbuilt },
      { path: ":id/leaders", element: <Leaders /> },
      { path: ":id/forms/evaluations", element: unbuilt, permissions: ["users.information.surveys.evaluation.results.other.read"] },
    ],
  },
];
