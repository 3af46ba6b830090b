import type { ComponentType, ReactNode } from "react";
import type { Location, Params } from "react-router";
import type { TenantModule } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import type { PeopleAdditions } from "./people.ts";
import type { RecordExtension } from "./records/additions.ts";
import type { AppStore } from "./state/hooks.ts";

/** Whether a user needs all or any of the listed permissions. */
export type Compare = "every" | "some";
/** File names of the texts. */
export type TextLanguage = "en" | "uk" | "ru";
export type Texts = { [key: string]: string | Texts };
export type TextsLoader = (language: TextLanguage) => Promise<{ default: Texts }>;

export type IconComponent = ComponentType<{ className?: string; fontSize?: string | number }>;

export type MenuEntry = {
  path?: string;
  /** Translation key: namespace, colon and dotted path. */
  title: string;
  icon?: IconComponent;
  /** Replaces `icon` while the entry is active. */
  activeIcon?: IconComponent;
  ordering?: number;
  permissions?: Permission[];
  compare?: Compare;
  /** Path of the form for a new record. */
  create?: string;
  createPermissions?: Permission[];
  createCompare?: Compare;
  /** Modules, any of which shows the entry. */
  modules?: TenantModule[];
  /** Paths on which the entry is active. By default, these are all paths that begin with `path`. */
  match?: RegExp;
  isActive?: (path: string) => boolean;
  children?: MenuEntry[];
  badge?: ComponentType;
  isInBeta?: boolean;
};
/** Groups of the menu. "registry" is the folder of dictionaries in the last group. */
export const menuLists = ["core", "recruiting", "hr", "modules", "addition", "registry"] as const;
export type MenuList = (typeof menuLists)[number];

export type WorkerEntry = {
  id: string;
  /** Loads the worker's hook. */
  worker: () => Promise<() => void>;
  /** Whether to load it before the first render. It then also runs for visitors. */
  preload?: boolean;
  /** Whether to start with the session. Other workers start after the first screen. */
  startsWithSession?: boolean;
  permissions?: Permission[];
  compare?: Compare;
  /** Modules that are all required. */
  modules?: TenantModule[];
  ordering?: number;
  /** Component that runs instead of `worker`. */
  component?: ComponentType;
};

export type TrayItem = {
  component: ComponentType;
  ordering?: number;
  /** Below this breakpoint, the tool moves into the tray's menu. */
  separate?: "sm" | "md" | "lg" | "xl";
  /** Whether a click on the tool closes that menu. */
  hiddenAfterClick?: boolean;
  /** Badge on the menu's button while the tool is inside. */
  badge?: ComponentType;
};

/** Page that replaces the current one after an error response, except for request URLs that match `skip` and for other `methods`. */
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
  /** Component of the pane. It highlights fields that match the search. */
  component?: ComponentType<{ search?: string }>;
  /** Translation keys of the texts by which the search finds the pane. */
  keywords?: string[];
  extraCondition?: (session: { tenantCreatedAt: string | null; demoMode: boolean | null }) => boolean;
  children?: SettingsTab[];
};

/** Filters of a count widget, declared by the dashboard. */
export interface WidgetFilterParts {}

export type DashboardWidgetDescriptor = {
  name: string;
  permissions?: Permission[];
  /** Allows one such widget per panel. */
  uniq?: boolean;
} & (
  | { type: "base"; component: ComponentType<any> }
  | ({
      /** Request path of the number or diagram. */
      path: string;
      filters: () => Promise<{ filters: WidgetFilterParts }>;
    } & (
      | {
          type: "custom";
          descriptionKey: string;
          /** Permissions, any of which makes the filters available. */
          filterPermissions?: Permission[];
        }
      | {
          type: "diagram";
          /** Translation key with `title`, `subtitle` and `about`. `about` contains a text for each kind of data and period. */
          texts: string;
        }
    ))
);

/** A navigation to a page. */
export type PageVisit = { location: Location; params: Params; store: AppStore };

export type RouteDescriptor = {
  path?: string;
  index?: true;
  element?: ReactNode;
  children?: RouteDescriptor[];
  permissions?: Permission[];
  compare?: Compare;
  /** Namespaces of the page's texts, if the URL does not begin with the feature's name. */
  texts?: string[];
  /** Prefetches the page's data as soon as the navigation starts. The page waits briefly for the response. */
  prefetch?: (visit: PageVisit) => unknown;
};

export type LanguageOption = {
  code: "EN" | "UA" | "RU";
  iso: string;
  name: string;
  flag: string;
  /** Name of the control library's locale. */
  controlLocale?: string;
  /** Locale of dates. */
  date: string;
  /** Other codes of the language. */
  alt?: string[];
};

/** Everything that a feature adds to the client. All properties are optional. Pages are loaded on demand and never imported. */
export type FeatureDescriptor = {
  /** Name of the feature, also the namespace of its texts. */
  key: string;
  texts?: TextsLoader;
  /** Properties that the feature adds to other features' records. */
  adds?: RecordExtension[];
  /** Additions to pages and forms of people: employees, candidates and the own profile. */
  people?: PeopleAdditions;
  /** Routes for signed-in users. */
  routes?: RouteDescriptor[];
  /** Public routes. */
  publicRoutes?: RouteDescriptor[];
  menu?: Partial<Record<MenuList, MenuEntry[]>>;
  workers?: WorkerEntry[];
  modules?: {
    roles?: { permissions: (RolesBlock | LazyRolesBlock)[] };
    settings?: SettingsTab[];
    dashboard?: { widgets: Record<string, DashboardWidgetDescriptor> };
  };
  layout?: {
    /** Tools in the top bar. */
    tray?: TrayItem[];
    /** Tools on pages without the top bar. */
    externalTray?: (TrayItem | ComponentType)[];
    /** Components that every page contains, after its own content. */
    root?: ComponentType[];
    /** Components around the whole layout. */
    providers?: ComponentType<{ children: ReactNode }>[];
  };
  /** Error pages by status. Features can add exceptions to the pages of the core. */
  errors?: Record<number, Partial<ErrorPageEntry>>;
  /** Service worker, with handlers of its messages. */
  sw?: { register?: boolean; message?: (((event: MessageEvent) => unknown) | Promise<(event: MessageEvent) => unknown>)[] };
  theme?: { label: string; value: "dark" | "light" | "auto" }[];
  /** Options of the connection that `connectSocket` opens. */
  socket?: Record<string, unknown>;
};

/** Infers the type of a descriptor. */
export const feature = (descriptor: FeatureDescriptor) => descriptor;
