/*
 * Renders the main navigation from the registry's menu. The groups are built once for the module,
 * then narrowed to the company's modules and the user's permissions, and the result feeds both the
 * list and the idle preloading of pages.
 */
import { LibraryFilled, LibraryRegular } from "@fluentui/react-icons";
import { useEffect, useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router";
import { registry } from "#core/registry.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { preloadMenuPages } from "./preloadMenuPages.ts";
import { NavMenuItem } from "./NavMenuItem.tsx";
import { buildMenuGroups, filterMenuByModules, filterMenuByPermissions, isMenuEntryActive } from "./rules.ts";

/**
 * Runs once, when the module is first evaluated, so the registry must be filled by then; entries
 * registered later would not appear.
 */
const menuGroups = buildMenuGroups(registry.menu ?? {}, { icon: LibraryRegular, activeIcon: LibraryFilled });

/** Menu entries available to the company and the user. `isSmall` hides the labels. */
export function NavMenu({ isSmall }: { isSmall: boolean }) {
  const { t } = useTranslation("layouts");
  const { pathname } = useLocation();
  const modules = useAppSelector((state) => state.auth.modules);
  const can = useCan();
  // Modules are filtered first, because only the permission filter drops groups left without
  // children. The memo also keeps entry objects identical between navigations, which the memoized
  // `NavMenuItem` relies on.
  const groups = useMemo(() => filterMenuByPermissions(can, filterMenuByModules(modules, menuGroups)), [can, modules]);

  useEffect(() => preloadMenuPages(groups, pathname), [groups, pathname]);

  return (
    <nav aria-label={t("layouts:navMenu.label")}>
      {groups.map(({ title, children = [] }) => (
        <div
          key={title}
          className={isSmall ? "not-first:mt-1.5 not-first:border-t not-first:border-line not-first:pt-1.5" : "not-first:mt-2.5"}
        >
          {!isSmall && (
            <p aria-hidden className="px-2.5 py-1 text-[11px]/[16px] font-semibold text-faint">
              {t(title)}
            </p>
          )}
          <ul aria-label={t(title)}>
            {children.map((entry) => {
              // The children are checked too, since an entry's own `isActive` may say no while a
              // child's page is open.
              const isNear = [entry, ...(entry.children ?? [])].some((one) => isMenuEntryActive(one, pathname));
              // Passes the path only to entries near the current page, so that others do not re-render.
              return <NavMenuItem key={entry.title} entry={entry} path={isNear ? pathname : undefined} isSmall={isSmall} />;
            })}
          </ul>
        </div>
      ))}
    </nav>
  );
}
