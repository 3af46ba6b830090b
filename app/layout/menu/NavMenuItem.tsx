import { ChevronRightRegular } from "@fluentui/react-icons";
import { memo, Suspense, useState } from "react";
import type { MenuEntry } from "#core/feature.ts";
import { CreateShortcut, MenuRow } from "./MenuRow.tsx";
import { isMenuEntryActive } from "./rules.ts";

type NavMenuItemProps = {
  entry: MenuEntry;
  /** Current path, if it concerns this entry. */
  path?: string;
  isSmall?: boolean;
  isChild?: boolean;
};

// `invisible` removes the links of a closed list from the tab order.
const closedClassName = "invisible grid-rows-[0fr]";
/** For open lists in the collapsed menu, which are only visible on hover or focus. */
const openOnHoverClassName =
  "group-hover/entry:visible group-hover/entry:grid-rows-[1fr] group-has-focus-visible/entry:visible group-has-focus-visible/entry:grid-rows-[1fr]";

function Item({ entry, path, isSmall = false, isChild = false }: NavMenuItemProps) {
  const isActive = path !== undefined && isMenuEntryActive(entry, path);
  const [wasActive, setWasActive] = useState(isActive);
  const [isOpen, setOpen] = useState(isActive);
  if (wasActive !== isActive) {
    setWasActive(isActive);
    setOpen(isActive);
  }
  const { children, create, badge: Badge } = entry;
  const openClassName = isSmall ? `${closedClassName} ${openOnHoverClassName}` : "";

  return (
    <li className="group/entry">
      <div className="group/row relative">
        <MenuRow
          entry={entry}
          isActive={isActive}
          isSmall={isSmall}
          isChild={isChild}
          isOpen={children && isOpen}
          onToggle={() => setOpen(!isOpen)}
        >
          {Badge ? (
            <Suspense>
              <Badge />
            </Suspense>
          ) : (
            children && <ChevronRightRegular fontSize={16} className={`flex-none transition-transform ${isOpen ? "rotate-90" : ""}`} />
          )}
        </MenuRow>
        {create && <CreateShortcut entry={entry} to={create} isShown={isOpen && !isSmall} />}
      </div>
      {children && (
        <div className={`grid transition-[grid-template-rows,visibility] duration-200 ${isOpen ? openClassName : closedClassName}`}>
          <div className="min-h-0 overflow-hidden">
            <ul className="mt-px mb-[5px] ml-[19px] border-l border-line pl-[11px]">
              {children.map((child) => (
                <NavMenuItem key={child.title} entry={child} path={path && isMenuEntryActive(child, path) ? path : undefined} isChild />
              ))}
            </ul>
          </div>
        </div>
      )}
    </li>
  );
}

/** Menu entry. One with children is collapsible, and opens when the user visits the page of a child. */
export const NavMenuItem = memo(Item);
