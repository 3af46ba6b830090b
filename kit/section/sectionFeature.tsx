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
    /**
     * Permissions of single routes, besides those of the whole section. Forms require the write permission by default, and none with `{}`.
     * `edit: false` omits the form for existing records.
     */
    guards?: { list?: Guard; record?: Guard; create?: Guard; edit?: Guard | false };
    /**
     * Opens the section to everybody, because people can have records of their own. The service filters them, and only the list requires
     * permission.
     */
    isOpenToEverybody?: boolean;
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
    /** Permissions on the page of a role. Defaults to read and write, except for subsections, whose feature lists the permissions. */
    rolePermissions?: PermissionEntry[] | (() => Promise<PermissionEntry[]>);
    /** Menu entry: its list and position. Defaults to the end. */
    menu?: ({ list: MenuList } & OwnEntry) | null;
  };

type SectionLoader = SectionFeatureOptions["section"];

const loadPrefetchers = loadOnce(() => import("./prepared.ts"));
const prefetchWith = (name: "prefetchList" | "prefetchRecord", loadSection: SectionLoader) => async (visit: PageVisit) => {
  const [prefetchers, section] = await Promise.all([loadPrefetchers(), loadSection()]);
  return prefetchers[name](section, visit);
};

function lazyPage(load: () => Promise<ComponentType>) {
  const Page = lazyNamed(async () => ({ Page: await load() }), "Page");
  return <Page />;
}

type FormPage = { form: NonNullable<SectionFeatureOptions["form"]>; loadSection: SectionLoader; isNew: boolean };

const formPage = ({ form, loadSection, isNew }: FormPage) =>
  lazyPage(async () => {
    const [{ RecordFormPage }, section, Form] = await Promise.all([
      import("./RecordFormPage.tsx"),
      loadSection(),
      form(),
      // Every form shows texts about drafts.
      loadNamespaces("drafts"),
    ]);
    return () => <RecordFormPage section={section} form={Form} isNew={isNew} />;
  });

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

type PagesOptions = SectionFeatureOptions & { names: ReturnType<typeof namesOf>; loadSection: SectionLoader };

/** Returns the routes of a section's list, forms and record page, as far as it has them. */
function pagesOf({ list, form, view, guards = {}, isOpenToEverybody, names, loadSection }: PagesOptions) {
  const { param, permissions, guard } = names;
  const writeGuard = { permissions: [permissions.write] };
  const path = `:${param}`;
  const prefetchRecord = prefetchWith("prefetchRecord", loadSection);
  const pages: RouteDescriptor[] = [];
  if (list) {
    // In an open section, only the list requires the permission. In others, the whole section does.
    const listGuard = guards.list ?? (isOpenToEverybody ? guard : {});
    pages.push({ index: true, element: lazyPage(list), prefetch: prefetchWith("prefetchList", loadSection), ...listGuard });
  }
  if (form) pages.push({ path: "new", element: formPage({ form, loadSection, isNew: true }), ...(guards.create ?? writeGuard) });
  if (view) pages.push({ path, element: lazyPage(view), prefetch: prefetchRecord, ...guards.record });
  else if (form) pages.push({ path, element: <Navigate to="./edit" replace />, ...writeGuard });
  if (form && guards.edit !== false) {
    const element = formPage({ form, loadSection, isNew: false });
    pages.push({ path: `${path}/edit`, element, prefetch: prefetchRecord, ...(guards.edit ?? writeGuard) });
  }
  return pages;
}

/** Returns the descriptor of a section, which features can extend. */
export function sectionFeature(options: SectionFeatureOptions): FeatureDescriptor {
  const { key, module, texts, people, form, isOpenToEverybody, menu, routes = [], namespaces = [] } = options;
  const names = namesOf(options);
  const { url, namespace, permissions, guard } = names;
  const [feature = key, subsection] = key.split(".");
  const loadSection = loadOnce(options.section);
  const defaultPermissions = [
    ...(guard.permissions ?? []).map((permission) => permissionEntry(key, permission)),
    permissionEntry(key, permissions.write, guard.permissions),
  ];
  const rolePermissions = options.rolePermissions ?? (subsection ? undefined : defaultPermissions);
  const root = lazyPage(async () => {
    const [{ SectionRoot }, section] = await Promise.all([import("./SectionRoot.tsx"), loadSection()]);
    return () => <SectionRoot section={section} />;
  });
  function toMenu({ list, ...entry }: NonNullable<typeof menu>) {
    return { [list]: [menuEntry({ ...options, hasForm: !!form }, entry)] };
  }
  return {
    key,
    texts,
    people,
    routes: [
      {
        path: url.slice(1),
        texts: [feature, namespace, ...namespaces],
        element: <SectionFrame module={module}>{root}</SectionFrame>,
        ...(!isOpenToEverybody && guard),
        children: [...pagesOf({ ...options, names, loadSection }), ...routes],
      },
    ],
    menu: menu ? toMenu(menu) : undefined,
    workers: [
      {
        id: key,
        async worker() {
          const [{ sectionWorker }, section] = await Promise.all([import("./sectionWorker.ts"), loadSection()]);
          return sectionWorker(section);
        },
        ...(!isOpenToEverybody && guard),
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
  const descriptors = own.modules?.roles
    ? sections.map((section) => ({ ...section, modules: { ...section.modules, roles: undefined } }))
    : sections;
  return [...descriptors, own].reduce(mergeDescriptor, {} as FeatureDescriptor);
}
