import type { ActionsMenuItem } from "./types.ts";
import type { WindowStep } from "./useWindowSteps.ts";

const isEntry = (item?: ActionsMenuItem) => !!item && item.type !== "divider";
const isShown = (item: ActionsMenuItem) => (typeof item.show === "function" ? item.show(item) : (item.show ?? true));

/** Removes hidden entries and unnecessary dividers. */
export function toEntries(items: ActionsMenuItem[]): ActionsMenuItem[] {
  const shown = items.filter(isShown);
  const firstEntry = shown.findIndex((item) => isEntry(item));
  const isBetweenEntries = (index: number) => index > firstEntry && isEntry(shown[index + 1]);
  return shown.filter((item, index) => isEntry(item) || isBetweenEntries(index));
}

/** Splits the items into separate buttons and menu entries. */
export function splitItems(items: ActionsMenuItem[], isWide: (step: WindowStep) => boolean) {
  const isButton = ({ separate }: ActionsMenuItem) => !!separate && isWide(separate);
  return {
    separated: items.filter((item) => isEntry(item) && isButton(item) && isShown(item)),
    entries: toEntries(items.filter((item) => !isButton(item))),
  };
}

/** Returns a stable key, so that entries keep their identity when others are added. */
export const keyOf = ({ text }: Pick<ActionsMenuItem, "text">, index: number) => (typeof text === "string" ? text : index);

export const urlOf = ({ url }: ActionsMenuItem, id?: string) => (url ? url(id) : `${id}/edit`);
export const iconOf = ({ icon }: Pick<ActionsMenuItem, "icon">, id?: string) => (typeof icon === "function" ? icon(id) : icon);
export const textOf = ({ text }: Pick<ActionsMenuItem, "text">, id: string | undefined, closeMenu: () => void) =>
  typeof text === "function" ? text(id, closeMenu) : text;

/** Returns the classes of an entry. */
export const entryClasses = ({ color, isDefault }: Pick<ActionsMenuItem, "color" | "isDefault">) =>
  `gap-2.5 [&>svg]:flex-none [&>svg]:text-[20px] ${color === "error" ? "text-error" : "[&>svg]:text-muted"} ${isDefault ? "font-semibold text-ink" : ""}`;

/** Classes of a button by the colour of its command. Buttons of other colours are muted. */
export const buttonColors: Partial<Record<string, string>> = {
  primary: "bg-accent text-on-accent hover:bg-accent-hover",
  error: "text-error",
  warning: "text-warning",
  success: "text-success",
  info: "text-info",
  inherit: "text-inherit",
};
