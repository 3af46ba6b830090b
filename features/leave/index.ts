import { userLeaveAccruals, userLeaveRequests } from "#common/records/added/leave.ts";
import { BeachFilled, BeachRegular } from "@fluentui/react-icons";
import { lazyNamed, loadNamedExport } from "#core/lazy.ts";
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";
import { menuEntry, sectionFeature, withSections } from "#kit/section/sectionFeature.tsx";
import { assignmentRoutes, peoplesPages } from "./balances/routes.tsx";
import { leaveModules } from "./modules.ts";
import { policiesNames, requestsNames, typesNames } from "./names.ts";

const store = () => import("./store.ts");

/** Guard of a page that requires no permission. */
const everybody = {};

/**
 * Matches the pages that highlight a section in the menu: its list, its form, a record and the record's `subpaths`. The pattern for "/leave"
 * must not match "/leave/policies", which is another section.
 */
const pagesPattern = (path: string, subpaths = "edit") => new RegExp(`^${path}(/([0-9a-f-]{36}(/(${subpaths}))?|new))?/?$`, "i");

export default withSections(
  {
    key: "leave",
    texts: (language) => import(`./texts/${language}.ts`),
    adds: [userLeaveAccruals, userLeaveRequests],
    // shows messages about assigned, changed and ended balances
    workers: [{ id: "leave", worker: loadNamedExport(() => import("./balances/useBalancesWorker.ts"), "useBalancesWorker") }],
    people: {
      pages: peoplesPages,
      texts: ["leave"],
      extensions: [() => import("./people.tsx")],
      fields: [() => import("./balances/assign/peopleFields.tsx")],
    },
    menu: {
      hr: [
        {
          title: "leave:navMenu.group",
          icon: BeachRegular,
          activeIcon: BeachFilled,
          ordering: 55,
          modules: ["hr"],
          children: [
            menuEntry(policiesNames, { match: pagesPattern("/leave/policies", "edit|responsible|assignments") }),
            menuEntry(typesNames, { match: pagesPattern("/leave/types") }),
            // everybody can request leave
            { ...menuEntry(requestsNames, { match: pagesPattern("/leave") }), createPermissions: undefined },
          ],
        },
      ],
    },
    layout: {
      // in narrower windows, the tool is in the tray's menu, which a click on the tool closes
      tray: [
        {
          component: lazyNamed(() => import("./requests/LeaveRequestsToolItem.tsx"), "LeaveRequestsToolItem"),
          ordering: 1,
          separate: "md",
          hiddenAfterClick: true,
        },
      ],
    },
    modules: leaveModules,
  },
  dictionaryFeature({
    ...typesNames,
    menu: null,
    section: async () => (await store()).leaveTypes,
    list: async () => (await import("./types/LeavePolicyTypesListPage.tsx")).LeavePolicyTypesListPage,
    form: async () => (await import("./types/LeavePolicyTypesForm.tsx")).LeavePolicyTypesForm,
  }),
  sectionFeature({
    ...policiesNames,
    routes: assignmentRoutes,
    section: async () => (await store()).leavePolicies,
    list: async () => (await import("./policies/LeavePoliciesListPage.tsx")).LeavePoliciesListPage,
    form: async () => (await import("./policies/form/LeavePolicyForm.tsx")).LeavePolicyForm,
    view: async () => (await import("./policies/LeavePolicyInfoPage.tsx")).LeavePolicyInfoPage,
  }),
  sectionFeature({
    ...requestsNames,
    isOpenToEverybody: true,
    section: async () => (await store()).leaveRequests,
    list: async () => (await import("./requests/LeaveRequestsListPage.tsx")).LeaveRequestsListPage,
    form: async () => (await import("./requests/form/LeaveRequestForm.tsx")).LeaveRequestForm,
    view: async () => (await import("./requests/LeaveRequestInfoPage.tsx")).LeaveRequestInfoPage,
    // requests can be created and cancelled, but not edited
    guards: { create: everybody, edit: false },
  }),
);
