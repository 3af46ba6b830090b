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
    /** Where an address asks for more or less than the rights say. */
    guards?: { list?: Guard; record?: Guard; create?: Guard; /** False where a record is not changed by a form. */ edit?: Guard | false };
    /** Whoever lacks the right to read may have records of their own here: the service decides who sees which, the list alone asks for the key. */
    isOpen?: boolean;
    /** The words of its feature, unless that has several sections and brings them itself. */
    texts?: TextsLoader;
    /** Sections whose words its pages use too, so that they need not wait for these once they stand. */
    quotes?: string[];
    /** The section's own declaration, which loads with its pages. */
    section: () => Promise<Section<any>>;
    /** Its pages, each loaded when somebody is on the way there: a list should not bring the code of a form along. */
    list?: () => Promise<ComponentType>;
    form?: () => Promise<ComponentType<RecordFormProps<any>>>;
    /** The page on which a record is looked at; without one its address leads to the form. */
    view?: () => Promise<ComponentType>;
    /** Further addresses below the section's. */
    routes?: RouteDescriptor[];
    /** What a role may be given here: unless said otherwise, the right to read and the one to write. One of several sections leaves it to its feature. */
    grants?: PermissionEntry[] | (() => Promise<PermissionEntry[]>);
    /** Its entry in the menu: the list it stands in, and its place there. Without a place it stands after all others. */
    menu?: ({ list: MenuList } & OwnEntry) | null;
  };

const loadPrepared = loadOnce(() => import("./prepared.ts"));

function page(load: () => Promise<ComponentType>) {
  const Page = lazyNamed(async () => ({ Page: await load() }), "Page");
  return <Page />;
}

/** A line of the page on which a role is given its rights. */
export const permissionEntry = (key: string, permission: Permission, dependencies?: Permission[]) => ({
  type: "permissions" as const,
  key: permission,
  title: `${key}:rolesBlock.primary.${permission}`,
  description: `${key}:rolesBlock.secondary.${permission}`,
  dependencies,
});

/** A section's entry in the menu, for features that put several into a group. */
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

/** What a section hands to the client. A feature that has more lays it over this. */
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
      // what is said of drafts stands on each form; one that had to wait for it would show the loading bar first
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
 * A feature with several sections: what each of them hands to the client, and what the feature itself adds. Where it says
 * itself what a role may be given, its sections do not say it again.
 */
export function withSections(own: FeatureDescriptor, ...sections: FeatureDescriptor[]): FeatureDescriptor {
  const remainingPermissions = own.modules?.roles && { roles: undefined };
  const parts = sections.map((section) => ({ ...section, modules: { ...section.modules, ...remainingPermissions } }));
  return [...parts, own].reduce(mergeDescriptor, {} as FeatureDescriptor);
}
