/*
 * Draws a menu surface with one entry for each item, and passes the surface's own onClose to the
 * entries, so that a click inside can close the whole menu.
 */
import type { ComponentProps } from "react";
import { MenuEntry } from "./MenuEntry.tsx";
import { keyOf } from "./menuItems.ts";
import { MenuSurface } from "./MenuSurface.tsx";
import type { ActionsMenuItem } from "./types.ts";

type OpenMenuProps = Omit<ComponentProps<typeof MenuSurface>, "children"> & { entries: ActionsMenuItem[]; id?: string };

/** Content of a menu, loaded when it opens. */
export const OpenMenu = ({ entries, id, ...surface }: OpenMenuProps) => (
  <MenuSurface {...surface}>
    {entries.map((item, index) => (
      <MenuEntry key={keyOf(item, index)} item={item} id={id} closeMenu={surface.onClose} />
    ))}
  </MenuSurface>
);
