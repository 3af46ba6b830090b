/*
 * Turns one item into a divider, a submenu, a link or a command, depending on its type. Submenus
 * render their items with this same component, passing down the id and the function that closes
 * the whole menu. Commands either run at once or, for deletions, after a confirmation that can
 * list the effects on other records.
 */
import Divider from "@mui/material/Divider";
import MenuItem from "@mui/material/MenuItem";
import type { MouseEvent, SyntheticEvent } from "react";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import { useModalManager } from "../modal/ModalManagerContext.ts";
import { ActionsMenuSubmenu } from "./ActionsMenuSubmenu.tsx";
import { DeletionLosses } from "./DeletionLosses.tsx";
import { deletionTitle } from "./deletionTitle.ts";
import { entryClasses, iconOf, keyOf, textOf, toEntries, urlOf } from "./menuItems.ts";
import type { ActionsMenuItem } from "./types.ts";

type MenuEntryProps = {
  item: ActionsMenuItem;
  id?: string;
  closeMenu: () => void;
  /** Keeps the surrounding submenu open after a click. */
  staysOpen?: boolean;
};

/** Stops events that React forwards from dialogs opened by an entry. */
const stopForwardedEvents = (event: SyntheticEvent) => {
  if (!event.currentTarget.contains(event.target as Node)) event.stopPropagation();
};

export function MenuEntry({ item, id, closeMenu, staysOpen = false }: MenuEntryProps) {
  const { t } = useTranslation("core");
  const { confirm } = useModalManager();
  if (item.type === "divider") return <Divider className="mx-[-4px] my-1 border-line-raised" />;

  const content = (
    <>
      {iconOf(item, id)}
      <span ref={item.ref} role="presentation" onClick={stopForwardedEvents} onKeyDown={stopForwardedEvents} className="min-w-0 flex-1">
        {textOf(item, id, closeMenu)}
      </span>
    </>
  );
  // `disabled` sets the look and the ARIA state, while `inert` also takes the entry out of focus
  // and clicks.
  const itemProps = { disabled: item.isDisabled, inert: item.isDisabled, className: `${entryClasses(item)} ${item.className ?? ""}` };

  // `staysOpen` comes from the submenu directly around an entry and is not inherited: a submenu
  // nested in one with `preventClosing` needs the flag itself.
  if (item.type === "submenu")
    return (
      <ActionsMenuSubmenu item={item} id={id} togglePopover={closeMenu}>
        {toEntries(item.submenu ?? []).map((inner, index) => (
          <MenuEntry key={keyOf(inner, index)} item={inner} id={id} closeMenu={closeMenu} staysOpen={item.preventClosing} />
        ))}
      </ActionsMenuSubmenu>
    );
  if (item.type === "url")
    return (
      <MenuItem component={Link} to={urlOf(item, id)} state={item.state?.()} onClick={closeMenu} {...itemProps}>
        {content}
      </MenuItem>
    );

  function handleClick(event: MouseEvent) {
    event.stopPropagation();
    // Only an explicit false keeps the menu open; an omitted `autoClose` closes it.
    const keepsMenuOpen = staysOpen || item.autoClose === false;
    if (!keepsMenuOpen) closeMenu();
    // The action of a deletion must not run here, but only from `onConfirm`. The confirmation
    // belongs to the modal manager, not to this entry, so it can be shown although the menu has
    // just been closed.
    if (item.isDelete) confirmDeletion();
    else void item.action?.(id);
  }
  // The losses are requested only with both a path and an id, since their URL is built from the
  // two. Other deletions show just the message.
  function confirmDeletion() {
    confirm({
      title: item.title ?? deletionTitle(t, typeof item.subject === "function" ? item.subject(id) : item.subject),
      message: (
        <>
          {item.message ?? t("core:components.actionsMenu.modalSubtitle.undoImpossible")}
          {item.path && id && <DeletionLosses path={item.path} id={id} />}
        </>
      ),
      caption: t("core:components.actionsMenu.modalButtons.delete"),
      cancelCaption: t("core:components.actionsMenu.modalButtons.cancel"),
      color: "error",
      onConfirm: () => void item.action?.(id),
    });
  }
  return (
    <MenuItem onClick={handleClick} {...itemProps}>
      {content}
    </MenuItem>
  );
}
