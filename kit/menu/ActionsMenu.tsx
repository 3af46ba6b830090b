/*
 * Renders the commands of a record or page as a three-dot button with a menu, and moves some of
 * them out into separate buttons when the window is wide enough. Items are first reduced to the
 * entries to show, and without entries there is no menu button. The menu itself is loaded lazily
 * and mounted at the first opening; later clicks only switch its open state.
 */
import { MoreVerticalRegular } from "@fluentui/react-icons";
import { Suspense, useState, type MouseEvent, type RefObject } from "react";
import { useCoreTranslations } from "#core/i18n/CoreTranslations.tsx";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import { lightTooltip } from "../feedback/lightTooltip.tsx";
import { nameIdOf } from "./nameId.ts";
import { buttonColors, splitItems, toEntries } from "./menuItems.ts";
import { SeparateButton } from "./SeparateButton.tsx";
import type { ActionsMenuItem, ActionsMenuProps } from "./types.ts";
import { useWindowSteps } from "./useWindowSteps.ts";

const OpenMenu = lazyNamed(() => import("./OpenMenu.tsx"), "OpenMenu");
// Fetches the menu's code ahead of the first click, so that the click seldom has to wait for it.
loadWhenIdle(OpenMenu.preload);

/** Commands of a record or page: separate buttons, followed by a menu with the others. */
export function ActionsMenu({ items, ...props }: ActionsMenuProps) {
  // A component of its own, because only these menus need the window width: the hook cannot be
  // called conditionally here, and calling it for every menu would tie plain ones, such as those
  // in long lists, to the width too.
  if (items.some(({ separate }) => separate)) return <ButtonsAndMenu items={items} {...props} />;
  const entries = toEntries(items);
  return entries.length > 0 && <MenuButton entries={entries} {...props} />;
}

function ButtonsAndMenu({ items, ...props }: ActionsMenuProps) {
  const { separated, entries } = splitItems(items, useWindowSteps());
  return (
    <>
      {separated.map((item, index) => (
        <SeparateButton key={index} item={item} id={props.id} />
      ))}
      {entries.length > 0 && <MenuButton entries={entries} {...props} />}
    </>
  );
}

type MenuButtonProps = Omit<ActionsMenuProps, "items"> & { entries: ActionsMenuItem[] };

function MenuButton({ id, entries, color = "default", iconProps, noPadding }: MenuButtonProps) {
  const { t } = useCoreTranslations();
  // Undefined until the first opening, so that the menu renders on demand.
  const [menu, setMenu] = useState<{ isOpen: boolean; anchor: RefObject<HTMLElement> }>();
  const isOpen = !!menu?.isOpen;
  const label = t("core:components.actionsMenu.buttons.openPopover");

  function toggle(event: MouseEvent<HTMLElement>) {
    // Otherwise the click would also activate a surrounding element, such as a card.
    event.stopPropagation();
    // Keeps a surrounding link from being followed.
    event.preventDefault();
    // Takes the button from the event now, since React resets `currentTarget` after the handler.
    // Closing keeps this object with its anchor, so the menu stays mounted with `open` set to
    // false instead of vanishing at once.
    setMenu({ isOpen: !isOpen, anchor: { current: event.currentTarget } });
  }
  // With an id, the button is labelled by itself and by the element with the record's name, so
  // screen readers can tell the menus of a list apart. Without one, `aria-label` alone applies.
  return (
    <>
      <button
        type="button"
        id={id && `menu-${id}`}
        aria-label={label}
        aria-labelledby={id && `menu-${id} ${nameIdOf(id)}`}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        onClick={toggle}
        className={`icon-button ${buttonColors[color] ?? ""} ${isOpen ? "bg-press text-ink" : ""} ${noPadding ? "max-sm:-m-2 sm:size-6" : ""} ${iconProps?.className ?? ""}`}
        {...lightTooltip(() => label)}
      >
        <MoreVerticalRegular className="text-[length:var(--menu-icon,20px)]" />
      </button>
      {menu && (
        <Suspense>
          <OpenMenu
            anchor={menu.anchor}
            open={isOpen}
            label={label}
            onClose={() => setMenu({ ...menu, isOpen: false })}
            entries={entries}
            id={id}
          />
        </Suspense>
      )}
    </>
  );
}
