/*
 * Registers the groups section: its pages, menu entry, role permissions and what it adds to user
 * records. The store, pages and texts are imported on demand, while routes, names and joins are
 * needed at registration and load with this module.
 */
import { PeopleTeamFilled, PeopleTeamRegular } from "@fluentui/react-icons";
import { menuEntry, permissionEntry, sectionFeature, withSections } from "#kit/section/sectionFeature.tsx";
import { groupsOfPeople } from "./joins.ts";
import { groupsNames } from "./names.ts";
import { groupRoutes } from "./routes.tsx";

/**
 * The other group permissions are built on this one, so it appears in their dependency lists
 * below.
 */
const read = "groups.module.read";

/**
 * The first argument connects groups with people and the menu; the second describes the section's
 * own pages and permissions.
 */
export default withSections(
  {
    key: "groups",
    adds: [{ kind: "user", joins: groupsOfPeople, requestRelations: ["groups"] }],
    people: { texts: ["groups"], extensions: [() => import("./people.tsx")] },
    menu: {
      hr: [
        {
          ...menuEntry(groupsNames, { icon: PeopleTeamRegular, activeIcon: PeopleTeamFilled, ordering: 10 }),
          createPermissions: ["groups.module.write", "users.module.read"],
        },
      ],
    },
  },
  sectionFeature({
    ...groupsNames,
    isOpenToEverybody: true,
    texts: (language) => import(`./texts/${language}.ts`),
    section: async () => (await import("./store.ts")).groups,
    list: async () => (await import("./GroupsListPage.tsx")).GroupsListPage,
    form: async () => (await import("./form/GroupsForm.tsx")).GroupsForm,
    view: async () => (await import("./page/GroupsInfoPage.tsx")).GroupsInfoPage,
    routes: groupRoutes,
    // each with the permissions that it depends on
    rolePermissions: [
      permissionEntry("groups", read, ["users.module.read", "users.information.general.other.read"]),
      permissionEntry("groups", "groups.module.write", [read]),
      permissionEntry("groups", "groups.information.assign", [read]),
      permissionEntry("groups", "groups.posts.manage", [read]),
    ],
  }),
);
