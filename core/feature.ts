import type { ComponentType, ReactNode } from "react";
import type { Location, Params } from "react-router";
import type { TenantModule } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import type { PeopleAdditions } from "./people.ts";
import type { Added } from "./records/additions.ts";
import type { AppStore } from "./state/hooks.ts";

export type Compare = "every" | "some";
/** "uk" and so on: the file name of the texts. */
export type TextLanguage = "en" | "uk" | "ru";
export type Texts = { [key: string]: string | Texts };
export type TextsLoader = (language: TextLanguage) => Promise<{ default: Texts }>;

export type IconComponent = ComponentType<{ className?: string; fontSize?: string | number }>;

export type MenuEntry = {
  path?: string;
  /** Texts are named by key: the namespace, a colon and a dotted path. */
  title: string;
  icon?: IconComponent;
  /** Shown in place of `icon` while the entry is the current one. */
  activeIcon?: IconComponent;
  ordering?: number;
  permissions?: Permission[];
  compare?: Compare;
  create?: string;
  createPermissions?: Permission[];
  createCompare?: Compare;
  /** The entry stays while the company has any of these. */
  modules?: TenantModule[];
  match?: RegExp;
  isActive?: (path: string) => boolean;
  children?: MenuEntry[];
  badge?: ComponentType;
  isInBeta?: boolean;
};
export const menuLists = ["core", "recruiting", "hr", "modules", "addition", "registry"] as const;
export type MenuList = (typeof menuLists)[number];

export type WorkerEntry = {
  id: string;
  /** Loads the hook that is the worker's life. */
  worker: () => Promise<() => void>;
  /** Loaded before the first draw; runs signed in or not. */
  preload?: boolean;
  /** Starts with the session. The others wait until the first screen stands. */
  early?: boolean;
  permissions?: Permission[];
  compare?: Compare;
  /** The company must have all of these. */
  modules?: TenantModule[];
  ordering?: number;
  component?: ComponentType;
};

export type TrayItem = {
  component: ComponentType;
  ordering?: number;
  /** Below this breakpoint the tool folds into the tray's panel. */
  separate?: "sm" | "md" | "lg" | "xl";
  hiddenAfterClick?: boolean;
  /** What the panel's button shows of it while the tool is folded away. */
  badge?: ComponentType;
};

export type ErrorPageEntry = { component: ComponentType; skip?: (string | RegExp)[]; methods?: string[] };

export type PermissionEntry =
  | { type: "divider"; title?: string }
  | { type: "permissions"; key: Permission; title: string; description: string; tooltip?: string; dependencies?: Permission[] };
export type RolesBlock = { title: string; list: PermissionEntry[] };
/** Long lists load with the page of a role. */
export type LazyRolesBlock = { title: string; load: () => Promise<PermissionEntry[]> };

export type SettingsTab = {
  id: string;
  title: string;
  ordering?: number;
  permissions?: Permission[];
  compare?: Compare;
  /** The pane; it marks the fields that the search text fits. */
  component?: ComponentType<{ search?: string }>;
  keywords?: string[];
  extraCondition?: (session: { tenantCreatedAt: string | null; demoMode: boolean | null }) => boolean;
  children?: SettingsTab[];
};

/** What the numbers of a widget can be narrowed by. The dashboard, which draws it, declares what it is. */
export interface WidgetFilterParts {}

export type DashboardWidgetDescriptor = {
  name: string;
  permissions?: Permission[];
  /** A panel holds one of these at most. */
  uniq?: boolean;
} & (
  | { type: "base"; component: ComponentType<Record<string, unknown>> }
  /** What the service counts under an address, by the filters that somebody has chosen: a number, or a diagram. */
  | ({ path: string; filters: () => Promise<{ filters: WidgetFilterParts }> } &
      /** Its filters are offered to holders of one of `filterKeys`, if it names any. */
      (
        | { type: "custom"; about: string; filterKeys?: Permission[] }
        /** Below `texts` stand `title`, `subtitle` and `about`, the last by what is shown and over what time. */
        | { type: "diagram"; texts: string }
      ))
);

/** Somebody is on the way to a page. */
export type PageVisit = { location: Location; params: Params; store: AppStore };

export type RouteDescriptor = {
  path?: string;
  index?: true;
  element?: ReactNode;
  children?: RouteDescriptor[];
  permissions?: Permission[];
  compare?: Compare;
  /** Whose words its pages speak, where the address does not begin with the name of the feature. */
  texts?: string[];
  /** Asks for what the page shows first, as soon as somebody is on the way to it. The page waits a moment for the answer. */
  prepare?: (visit: PageVisit) => unknown;
};

export type LanguageOption = {
  code: "EN" | "UA" | "RU";
  iso: string;
  name: string;
  flag: string;
  controlLocale?: string;
  date: string;
  alt?: string[];
};

/** All that a feature hands to the client. Each member is optional; pages are named by loaders, never imported. */
export type FeatureDescriptor = {
  /** The feature's name, which is the namespace of its texts too. */
  key: string;
  texts?: TextsLoader;
  /** What the feature adds to the records of others. */
  adds?: Added[];
  /** What the feature adds where people are shown: employees, candidates and oneself. */
  people?: PeopleAdditions;
  /** Sections under the signed-in root. */
  routes?: RouteDescriptor[];
  /** Addresses outside it: signing in, public pages. */
  publicRoutes?: RouteDescriptor[];
  menu?: Partial<Record<MenuList, MenuEntry[]>>;
  workers?: WorkerEntry[];
  modules?: {
    roles?: { permissions: (RolesBlock | LazyRolesBlock)[] };
    settings?: SettingsTab[];
    dashboard?: { widgets: Record<string, DashboardWidgetDescriptor> };
  };
  layout?: {
    tray?: TrayItem[];
    externalTray?: (TrayItem | ComponentType)[];
    root?: ComponentType[];
    providers?: ComponentType<{ children: ReactNode }>[];
  };
  errors?: Record<number, Partial<ErrorPageEntry>>;
  sw?: { register?: boolean; message?: (((event: MessageEvent) => unknown) | Promise<(event: MessageEvent) => unknown>)[] };
  theme?: { label: string; value: "dark" | "light" | "auto" }[];
  socket?: Record<string, unknown>;
};

/** Gives a descriptor its type where it is written. */
export const feature = (descriptor: FeatureDescriptor) => descriptor;
