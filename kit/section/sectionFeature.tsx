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

export type SectionParts = SectionNames &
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
    quotes?: string[];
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
    grants?: PermissionEntry[] | (() => Promise<PermissionEntry[]>);
    /** Menu entry: its list and position. Defaults to the end. */
    menu?: ({ list: MenuList } & OwnEntry) | null;
  };

const loadPrepared = loadOnce(() => import("./prepared.ts"));

function page(load: () => Promise<ComponentType>) {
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
export function menuEntry({ module, hasForm = true, ...names }: SectionNames, own: OwnEntry = {}): MenuEntry {
  const { address, title, permissions, gate } = namesOf(names);
  return {
    ...own,
    path: address,
    title,
    modules: module && [module].flat(),
    ...gate,
    ...(hasForm && { create: `${address}/new`, createPermissions: [permissions.write] }),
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
  quotes = [],
  ...parts
}: SectionParts): FeatureDescriptor {
  const { key, module, routes = [] } = parts;
  const { address, param, words, permissions, gate } = namesOf(parts);
  const [feature = key, isOneOfMany] = key.split(".");
  const section = loadOnce(parts.section);
  const toWrite = { permissions: [permissions.write] };
  const usual = [
    ...(gate.permissions ?? []).map((permission) => permissionEntry(key, permission)),
    permissionEntry(key, permissions.write, gate.permissions),
  ];
  const grants = parts.grants ?? (isOneOfMany ? undefined : usual);
  const formPage = (load: NonNullable<typeof form>, isNew: boolean) =>
    page(async () => {
      // Every form shows texts about drafts, so they load with it.
      const [{ RecordFormPage }, own, Form] = await Promise.all([
        import("./RecordFormPage.tsx"),
        section(),
        load(),
        loadNamespaces("drafts"),
      ]);
      return () => <RecordFormPage section={own} form={Form} isNew={isNew} />;
    });
  const root = page(async () => {
    const [{ SectionRoot }, own] = await Promise.all([import("./SectionRoot.tsx"), section()]);
    return () => <SectionRoot section={own} />;
  });
  const first = (load: "prefetchList" | "prefetchRecord") => async (visit: PageVisit) => {
    const [prepared, own] = await Promise.all([loadPrepared(), section()]);
    return prepared[load](own, visit);
  };
  const record = { path: `:${param}`, prepare: first("prefetchRecord") };
  const pages: (RouteDescriptor | false | undefined)[] = [
    list && { index: true, element: page(list), prepare: first("prefetchList"), ...(guards.list ?? (isOpen && gate)) },
    form && { path: "new", element: formPage(form, true), ...(guards.create ?? toWrite) },
    view
      ? { ...record, element: page(view), ...guards.record }
      : form && { path: record.path, element: <Navigate to="./edit" replace />, ...toWrite },
    form &&
      guards.edit !== false && { ...record, path: `${record.path}/edit`, element: formPage(form, false), ...(guards.edit ?? toWrite) },
  ];
  return {
    key,
    texts,
    people,
    routes: [
      {
        path: address.slice(1),
        texts: [feature, words, ...quotes],
        element: <SectionFrame module={module}>{root}</SectionFrame>,
        ...(!isOpen && gate),
        children: [...pages.filter((one) => !!one), ...routes],
      },
    ],
    menu: menu ? { [menu.list]: [{ ...menuEntry({ ...parts, hasForm: !!form }, menu), list: undefined }] } : undefined,
    workers: [
      {
        id: key,
        async worker() {
          const [{ sectionWorker }, own] = await Promise.all([import("./sectionWorker.ts"), section()]);
          return sectionWorker(own);
        },
        ...(!isOpen && gate),
      },
    ],
    modules: grants && {
      roles: { permissions: [{ title: `${feature}:rolesBlock.title`, ...(Array.isArray(grants) ? { list: grants } : { load: grants }) }] },
    },
  };
}

/**
 * Combines several sections with the feature's own descriptor. If the feature defines the permissions of roles, those of its sections are
 * omitted.
 */
export function withSections(own: FeatureDescriptor, ...sections: FeatureDescriptor[]): FeatureDescriptor {
  const remainingPermissions = own.modules?.roles && { roles: undefined };
  const parts = sections.map((section) => ({ ...section, modules: { ...section.modules, ...remainingPermissions } }));
  return [...parts, own].reduce(mergeDescriptor, {} as FeatureDescriptor);
}
