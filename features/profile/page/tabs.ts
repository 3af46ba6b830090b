/*
 * Declares the profile tabs as an ordered table that the profile page filters, labels and renders.
 * Visibility and counts are computed from the record alone or with a permission check, so the
 * lazily loaded panels aren't needed for them. The first entry is special: the page falls back to
 * it, so it must stay without `isShown`, and its panel is imported directly.
 */
import type { ComponentType } from "react";
import { lazyNamed } from "#core/lazy.ts";
import type { PermissionQuery } from "#core/session/can.ts";
import { groupFieldValues, hasFieldValues } from "#features/fields/public.ts";
import { quizLinks, surveyLinks } from "#features/tokens/public.ts";
import type { Profile } from "../hooks.ts";
import { ownLinks } from "../lists/ownLinks.ts";
import { PersonalTab } from "./PersonalTab.tsx";

export type OwnTab = {
  name: string;
  /** Key of the title in "pages.info.tabs", if it differs from `name`. */
  text?: string;
  /**
   * If absent, the tab is shown to everyone. `can` is passed in because this is a plain function
   * that can't call hooks.
   */
  isShown?: (item: Profile, can: (query: PermissionQuery) => boolean) => boolean;
  /** Returns the number in the title of the tab. */
  count?: (item: Profile) => number;
  Panel: ComponentType<{ item: Profile }>;
};

/** Tabs of the profile in their order. Their code is loaded when they are opened. */
export const ownTabs: OwnTab[] = [
  { name: "personal", Panel: PersonalTab },
  {
    name: "fields",
    // The permission is checked first, so without it the values are not even grouped.
    isShown: ({ fieldsValues }, can) => can("profile.information.fields.read") && hasFieldValues(groupFieldValues(fieldsValues)),
    Panel: lazyNamed(() => import("../lists/FieldsTab.tsx"), "FieldsTab"),
  },
  {
    name: "groups",
    // Hides the tab for a missing list as well as for an empty one.
    isShown: ({ groups }) => !!groups?.length,
    Panel: lazyNamed(() => import("../lists/GroupsTab.tsx"), "GroupsTab"),
  },
  {
    name: "files",
    isShown: (_, can) => can("profile.information.files.read"),
    Panel: lazyNamed(() => import("../lists/FilesTab.tsx"), "FilesTab"),
  },
  {
    name: "surveys",
    text: "survey",
    // Uses the same filter as the panel, so the number matches the links in its table.
    count: (item) => ownLinks(surveyLinks, item).length,
    Panel: lazyNamed(() => import("../lists/SurveysTab.tsx"), "SurveysTab"),
  },
  {
    name: "quizzes",
    text: "quiz",
    // Adds up both views of the panel: 2 own links and 3 as responsible give 5. A missing count
    // adds 0.
    count: (item) => ownLinks(quizLinks, item).length + (item.quizzesResponsibleCount ?? 0),
    Panel: lazyNamed(() => import("../lists/QuizzesTab.tsx"), "QuizzesTab"),
  },
  {
    name: "processes",
    // Either count may be missing and then adds 0, so 4 assigned and none as responsible give 4.
    count: ({ processAssignedCount, processAssignResponsibleCount }) => (processAssignedCount ?? 0) + (processAssignResponsibleCount ?? 0),
    Panel: lazyNamed(() => import("../lists/ProcessesTab.tsx"), "ProcessesTab"),
  },
  {
    name: "inventories",
    isShown: ({ inventories }) => !!inventories?.length,
    Panel: lazyNamed(() => import("../lists/InventoriesTab.tsx"), "InventoriesTab"),
  },
  {
    name: "leaveHistory",
    Panel: lazyNamed(() => import("../lists/LeaveHistoryTab.tsx"), "LeaveHistoryTab"),
  },
  // shows the user's leave requests
  {
    name: "accruals",
    Panel: lazyNamed(() => import("../lists/RequestsTab.tsx"), "RequestsTab"),
  },
  {
    name: "integrations",
    Panel: lazyNamed(() => import("../lists/IntegrationsTab.tsx"), "IntegrationsTab"),
  },
];
