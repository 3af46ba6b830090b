import type { ComponentType } from "react";
import { Navigate } from "react-router";
import type { TenantModule } from "#common/api.ts";
import { rightsOf, type Permission, type Rights } from "#common/permissions/index.ts";
import type {
  FeatureDescriptor,
  MenuEntry,
  MenuList,
  PageVisit,
  PermissionEntry,
  RouteDescriptor,
  TextsLoader,
  WorkerEntry,
} from "#core/feature.ts";
import { lazyNamed, loadOnce } from "#core/lazy.ts";
import { Section as SectionFrame } from "./Section.tsx";
import type { RecordFormProps } from "./RecordFormPage.tsx";
import type { Section } from "./section.ts";

type Guard = Pick<RouteDescriptor, "permissions" | "compare">;

export type SectionParts = Pick<FeatureDescriptor, "people"> & {
  /** Names the feature, the address and the texts. */
  key: string;
  module?: TenantModule | TenantModule[];
  /** What lets somebody in, and what to the forms; both carry the key unless said otherwise. */
  rights?: Rights;
  /** Where an address asks for more or less than these. */
  guards?: { record?: Guard; create?: Guard; edit?: Guard };
  texts: TextsLoader;
  /** The section's own declaration, which loads with its pages. */
  section: () => Promise<Section<any>>;
  /** Its pages, each loaded when somebody is on the way there: a list should not bring the code of a form along. */
  list: () => Promise<ComponentType>;
  form: () => Promise<ComponentType<RecordFormProps<any>>>;
  /** The page on which a record is looked at; without one its address leads to the form. */
  view?: () => Promise<ComponentType>;
  /** Further addresses below the section's. */
  routes?: RouteDescriptor[];
  /** What a role may be given here; unless said otherwise, the right to read and the one to write. */
  grants?: PermissionEntry[] | (() => Promise<PermissionEntry[]>);
  /** Its entry in the menu: the list it stands in, and its place there. Without a place it stands after all others. */
  menu?: { list: MenuList } & Pick<MenuEntry, "icon" | "activeIcon" | "ordering" | "match">;
};

const loadPrepared = loadOnce(() => import("./prepared.ts"));

function page(load: () => Promise<ComponentType>) {
  const Page = lazyNamed(async () => ({ Page: await load() }), "Page");
  return <Page />;
}

/** A line of the page on which a role is given its rights. */
export const rightsLine = (key: string, right: Permission, dependencies?: Permission[]): PermissionEntry => ({
  type: "permissions",
  key: right,
  title: `${key}:rolesBlock.primary.${right}`,
  description: `${key}:rolesBlock.secondary.${right}`,
  dependencies,
});

/** What goes on behind a section's pages, open or not: it tells how requests went, and follows what others change. */
export const sectionWorkers = (
  key: string,
  section: SectionParts["section"],
  { read }: Pick<Rights, "read"> = rightsOf(key),
): WorkerEntry[] => [
  {
    id: key,
    worker: async () => {
      const [{ sectionWorker }, own] = await Promise.all([import("./sectionWorker.ts"), section()]);
      return sectionWorker(own);
    },
    permissions: [read],
  },
];

/** What a section hands to the client. A feature that has more lays it over this. */
export function sectionFeature(parts: SectionParts): FeatureDescriptor {
  const { key, module, texts, people, list, form, view, guards = {}, routes = [], menu } = parts;
  const section = loadOnce(parts.section);
  const { read, write } = parts.rights ?? rightsOf(key);
  const { grants = [rightsLine(key, read), rightsLine(key, write, [read])] } = parts;
  const title = `${key}:rolesBlock.title`;
  const toWrite: Guard = { permissions: [write] };
  const formPage = (isNew: boolean) =>
    page(async () => {
      const [{ RecordFormPage }, own, Form] = await Promise.all([import("./RecordFormPage.tsx"), section(), form()]);
      return () => <RecordFormPage section={own} form={Form} isNew={isNew} />;
    });
  const root = page(async () => {
    const [{ SectionRoot }, own] = await Promise.all([import("./SectionRoot.tsx"), section()]);
    return () => <SectionRoot section={own} />;
  });
  const first = (load: "prepareList" | "prepareRecord") => async (visit: PageVisit) => {
    const [prepared, own] = await Promise.all([loadPrepared(), section()]);
    return prepared[load](own, visit);
  };
  const record = first("prepareRecord");
  return {
    key,
    texts,
    people,
    routes: [
      {
        path: key,
        permissions: [read],
        element: <SectionFrame module={module}>{root}</SectionFrame>,
        children: [
          { index: true, element: page(list), prepare: first("prepareList") },
          { path: "new", element: formPage(true), ...(guards.create ?? toWrite) },
          view
            ? { path: ":id", element: page(view), prepare: record, ...guards.record }
            : { path: ":id", element: <Navigate to="./edit" replace />, ...toWrite },
          { path: ":id/edit", element: formPage(false), prepare: record, ...(guards.edit ?? toWrite) },
          ...routes,
        ],
      },
    ],
    menu: menu && {
      [menu.list]: [
        {
          ...menu,
          list: undefined,
          path: `/${key}`,
          title: `${key}:navMenu.${key}`,
          modules: module && [module].flat(),
          permissions: [read],
          create: `/${key}/new`,
          createPermissions: [write],
        },
      ],
    },
    workers: sectionWorkers(key, section, { read }),
    modules: { roles: { permissions: [{ title, ...(typeof grants === "function" ? { load: grants } : { list: grants }) }] } },
  };
}
