/*
 * Maps the paths below a candidate's id to pages that are imported lazily, with the permissions
 * that the history and files pages require.
 */
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";

/**
 * The second argument has to match the name of the module's export.
 */
const AssignedLinks = lazyNamed(() => import("./profile/CandidatesAssignedLinksPage.tsx"), "CandidatesAssignedLinksPage");
/**
 * Serves two paths, with and without a file id.
 */
const Files = lazyNamed(() => import("./profile/CandidatesFilesPage.tsx"), "CandidatesFilesPage");
const History = lazyNamed(() => import("./history/CandidatesHistoryPage.tsx"), "CandidatesHistoryPage");

/** Additional routes of the section. */
export const candidatesRoutes: RouteDescriptor[] = [
  { path: ":id/history", element: <History />, permissions: ["candidates.information.history.read"] },
  { path: ":id/files", element: <Files />, permissions: ["candidates.information.files.read"] },
  { path: ":id/files/:fileId", element: <Files />, permissions: ["candidates.information.files.read"] },
  { path: ":id/assign", element: <AssignedLinks /> },
];
