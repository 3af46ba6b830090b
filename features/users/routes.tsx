/*
 * Maps the feature's paths to pages that are imported dynamically, so this module does not pull in
 * their code statically.
 */
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";

/**
 * The second argument must match the name of the module's export.
 */
const AssignedLinks = lazyNamed(() => import("./profile/UsersAssignedLinksPage.tsx"), "UsersAssignedLinksPage");
const CompanyMap = lazyNamed(() => import("./company-map/UsersCompanyMapPage.tsx"), "UsersCompanyMapPage");
const Files = lazyNamed(() => import("./profile/UsersFilesPage.tsx"), "UsersFilesPage");
const Invitations = lazyNamed(() => import("./actions/UsersInvitationsPage.tsx"), "UsersInvitationsPage");
const Leaders = lazyNamed(() => import("./profile/UsersLeadersPage.tsx"), "UsersLeadersPage");

/**
 * The file list and a single file share one page, told apart by `fileId`; both entries need the
 * same permission.
 */
export const usersRoutes: RouteDescriptor[] = [
  { path: "company-map", element: <CompanyMap /> },
  { path: "invite", element: <Invitations /> },
  { path: ":id/files", element: <Files />, permissions: ["users.information.files.other.read"] },
  { path: ":id/files/:fileId", element: <Files />, permissions: ["users.information.files.other.read"] },
  { path: ":id/assign", element: <AssignedLinks /> },
  { path: ":id/leaders", element: <Leaders /> },
];
