import { FlowFilled, FlowRegular } from "@fluentui/react-icons";
import { menuEntry, sectionFeature, withSections } from "#kit/section/sectionFeature.tsx";
import { peoplesPages } from "./active/people/routes.tsx";
import { processesModules } from "./modules.ts";
import { assignedNames, templatesNames } from "./names.ts";

const store = () => import("./store.ts");

export default withSections(
  {
    key: "processes",
    texts: (language) => import(`./texts/${language}.ts`),
    modules: processesModules,
    // adds only the numbers of an employee's processes, so there are no records to join
    adds: [{ kind: "user", joins: {}, requestRelations: ["process_assign_count", "process_assign_responsible_count"] }],
    people: { pages: peoplesPages, texts: ["processes"], extensions: [() => import("./active/people.tsx")] },
    menu: {
      hr: [
        {
          title: "processes:navMenu.group",
          icon: FlowRegular,
          activeIcon: FlowFilled,
          ordering: 60,
          modules: ["hr"],
          children: [
            // matches "/processes", "/processes/new" and "/processes/<id>/edit", but not the assigned processes at "/processes/active"
            menuEntry(templatesNames, { match: /^\/processes(\/([0-9a-f-]{36}(\/edit)?|new))?\/?$/i }),
            menuEntry(assignedNames),
          ],
        },
      ],
    },
  },
  sectionFeature({
    ...templatesNames,
    section: async () => (await store()).processes,
    list: async () => (await import("./ProcessesListPage.tsx")).ProcessesListPage,
    form: async () => (await import("./form/ProcessesForm.tsx")).ProcessesForm,
    view: async () => (await import("./view/ProcessesInfoPage.tsx")).ProcessesInfoPage,
  }),
  // participants can open a process without a permission; the service checks access
  sectionFeature({
    ...assignedNames,
    isOpenToEverybody: true,
    section: async () => (await store()).assignedProcesses,
    list: async () => (await import("./active/ProcessesAssignedListPage.tsx")).ProcessesAssignedListPage,
    view: async () => (await import("./active/ProcessesAssignedPage.tsx")).ProcessesAssignedPage,
  }),
);
