import type { ComponentType } from "react";
import { Navigate } from "react-router";
import type { Permission } from "#common/permissions/index.ts";
import type { FeatureDescriptor, MenuEntry, MenuList, PageVisit, PermissionEntry, RouteDescriptor, TextsLoader } from "#core/feature.ts";
import { loadNamespaces } from "#core/i18n/translator.ts";
import { lazyNamed, loadOnce } from "#core/lazy.ts";
import { mergeDescriptor } from "#core/registry.ts";
import { namesOf, type Guard, type SectionNames } from "./names.ts";
import { Section as SectionFrame } from "./Section.tsx";
import type { RecordFormProps } from "./RecordFormPage.tsx";
import type { Section } from "./section.ts";

type OwnEntry = Pick<MenuEntry, "icon" | "activeIcon" | "ordering" | "match">;

export type SectionFeatureOptions = SectionNames &
  Pick<FeatureDescriptor, "people"> & {
    /** Permissions of single routes, if they differ from the section's. */
    guards?: { list?: Guard; record?: Guard; create?: Guard; /** `false` if records cannot be edited in a form. */ edit?: Guard | false };
    /**
     * Opens the section to everybody, because people can have records of their own. The service filters them, and only the list requires
     * permission.
     */
    isOpen?: boolean;
    /** Texts of the feature. Features with several sections provide them separately. */
    texts?: TextsLoader;
    /** Further namespaces that its pages use, loaded with them. */
    namespaces?: string[];
    /** Loads the section's declaration. */
    section: () => Promise<Section<any>>;
    /** Loads its pages separately, so that a list does not load the code of forms. */
    list?: () => Promise<ComponentType>;
    form?: () => Promise<ComponentType<RecordFormProps<any>>>;
    /** Page that displays a record. Without it, the record's URL opens the form. */
    view?: () => Promise<ComponentType>;
    /** Further routes of the section. */
    routes?: RouteDescriptor[];
    /** Permissions on the page of a role. Defaults to read and write. Sections can leave this to their feature. */
    rolePermissions?: PermissionEntry[] | (() => Promise<PermissionEntry[]>);
    /** Menu entry: its list and position. Defaults to the end. */
    menu?: ({ list: MenuList } & OwnEntry) | null;
  };

const loadPrepared = loadOnce(() => import("./prepared.ts"));

function lazyPage(load: () => Promise<ComponentType>) {
  const Page = lazyNamed(async () => ({ Page: await load() }), "Page");
  return <Page />;
}

/** Returns an entry for the permissions of a role. */
export const permissionEntry = (key: string, permission: Permission, dependencies?: Permission[]) => ({
  type: "permissions" as const,
  key: permission,
  title: `${key}:rolesBlock.primary.${permission}`,
  description: `${key}:rolesBlock.secondary.${permission}`,
  dependencies,
});

/** Returns the menu entry of a section, for features that group several. */
export function menuEntry({ module, hasForm = true, ...names }: SectionNames, entry: OwnEntry = {}): MenuEntry {
  const { url, title, permissions, guard } = namesOf(names);
  return {
    ...entry,
    path: url,
    title,
    modules: module && [module].flat(),
    ...guard,
    ...(hasForm && { create: `${url}/new`, createPermissions: [permissions.write] }),
  };
}

/** Returns the descriptor of a section, which features can extend. */
export function sectionFeature({
  texts,
  people,
  list,
  form,
  view,
  guards = {},
  isOpen,
  menu,
  namespaces = [],
  ...options
}: SectionFeatureOptions): FeatureDescriptor {
  const { key, module, routes = [] } = options;
  const { url, param, namespace, permissions, guard } = namesOf(options);
  const [feature = key, subsection] = key.split(".");
  const section = loadOnce(options.section);
  const writeGuard = { permissions: [permissions.write] };
  const defaultPermissions = [
    ...(guard.permissions ?? []).map((permission) => permissionEntry(key, permission)),
    permissionEntry(key, permissions.write, guard.permissions),
  ];
  const rolePermissions = options.rolePermissions ?? (subsection ? undefined : defaultPermissions);
  const formPage = (load: NonNullable<typeof form>, isNew: boolean) =>
    lazyPage(async () => {
      // Every form shows texts about drafts, so they load with it.
      const [{ RecordFormPage }, loadedSection, Form] = await Promise.all([
        import("./RecordFormPage.tsx"),
        section(),
        load(),
        loadNamespaces("drafts"),
      ]);
      return () => <RecordFormPage section={loadedSection} form={Form} isNew={isNew} />;
    });
  const root = lazyPage(async () => {
    const [{ SectionRoot }, loadedSection] = await Promise.all([import("./SectionRoot.tsx"), section()]);
    return () => <SectionRoot section={loadedSection} />;
  });
  const prefetch = (load: "prefetchList" | "prefetchRecord") => async (visit: PageVisit) => {
    const [prefetchers, loadedSection] = await Promise.all([loadPrepared(), section()]);
    return prefetchers[load](loadedSection, visit);
  };
  const record = { path: `:${param}`, prefetch: prefetch("prefetchRecord") };
  const pages: (RouteDescriptor | false | undefined)[] = [
    list && { index: true, element: lazyPage(list), prefetch: prefetch("prefetchList"), ...(guards.list ?? (isOpen && guard)) },
    form && { path: "new", element: formPage(form, true), ...(guards.create ?? writeGuard) },
    view
      ? { ...record, element: lazyPage(view), ...guards.record }
      : form && { path: record.path, element: <Navigate to="./edit" replace />, ...writeGuard },
    form &&
      guards.edit !== false && { ...record, path: `${record.path}/edit`, element: formPage(form, false), ...(guards.edit ?? writeGuard) },
  ];
  return {
    key,
    texts,
    people,
    routes: [
      {
        path: url.slice(1),
        texts: [feature, namespace, ...namespaces],
        element: <SectionFrame module={module}>{root}</SectionFrame>,
        ...(!isOpen && guard),
        children: [...pages.filter((one) => !!one), ...routes],
      },
    ],
    menu: menu ? { [menu.list]: [{ ...menuEntry({ ...options, hasForm: !!form }, menu), list: undefined }] } : undefined,
    workers: [
      {
        id: key,
        async worker() {
          const [{ sectionWorker }, loadedSection] = await Promise.all([import("./sectionWorker.ts"), section()]);
          return sectionWorker(loadedSection);
        },
        ...(!isOpen && guard),
      },
    ],
    modules: rolePermissions && {
      roles: {
        permissions: [
          {
            title: `${feature}:rolesBlock.title`,
            ...(Array.isArray(rolePermissions) ? { list: rolePermissions } : { load: rolePermissions }),
          },
        ],
      },
    },
  };
}

/**
 * Combines several sections with the feature's own descriptor. If the feature defines the permissions of roles, those of its sections are
 * omitted.
 */
export function withSections(own: FeatureDescriptor, ...sections: FeatureDescriptor[]): FeatureDescriptor {
  const remainingPermissions = own.modules?.roles && { roles: undefined };
  const descriptors = sections.map((section) => ({ ...section, modules: { ...section.modules, ...remainingPermissions } }));
  return [...descriptors, own].reduce(mergeDescriptor, {} as FeatureDescriptor);
}
