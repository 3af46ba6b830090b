import type { ActionsMenuItem } from "./types.ts";
import type { WindowStep } from "./useWindowSteps.ts";

const isShown = (item: ActionsMenuItem) => (typeof item.show === "function" ? item.show(item) : (item.show ?? true));

/** Entries as a menu shows them: without hidden ones, and without lines that part nothing. */
export function toEntries(items: ActionsMenuItem[]): ActionsMenuItem[] {
  const shown = items.filter(isShown);
  const first = shown.findIndex(({ type }) => type !== "divider");
  return shown.filter(
    ({ type }, index) => type !== "divider" || (index > first && first >= 0 && (shown[index + 1]?.type ?? type) !== type),
  );
}

/** Parts the items into those that stand as buttons of their own and those in the menu. */
export function splitItems(items: ActionsMenuItem[], isWide: (step: WindowStep) => boolean) {
  const standsAlone = ({ separate }: ActionsMenuItem) => !!separate && isWide(separate);
  return {
    separated: items.filter((item) => item.type !== "divider" && standsAlone(item) && isShown(item)),
    entries: toEntries(items.filter((item) => !standsAlone(item))),
  };
}

/** An entry stays itself while others come around it: somebody may be about to choose it. */
export const keyOf = ({ text }: Pick<ActionsMenuItem, "text">, index: number) => (typeof text === "string" ? text : index);

export const urlOf = ({ url }: ActionsMenuItem, id?: string) => (url ? url(id) : `${id}/edit`);
export const iconOf = ({ icon }: Pick<ActionsMenuItem, "icon">, id?: string) => (typeof icon === "function" ? icon(id) : icon);
export const textOf = ({ text }: Pick<ActionsMenuItem, "text">, id: string | undefined, togglePopover: () => void) =>
  typeof text === "function" ? text(id, togglePopover) : text;

/** The look of an entry, by what it is. */
export const entryClasses = ({ color, isDefault }: Pick<ActionsMenuItem, "color" | "isDefault">) =>
  `gap-2.5 [&>svg]:flex-none [&>svg]:text-[20px] ${color === "error" ? "text-error" : "[&>svg]:text-muted"} ${isDefault ? "font-semibold text-ink" : ""}`;

/** The look of a button, by the colour of its command; others are muted. */
export const buttonColors: Partial<Record<string, string>> = {
  primary: "bg-accent text-on-accent hover:bg-accent-hover",
  error: "text-error",
  warning: "text-warning",
  success: "text-success",
  info: "text-info",
  inherit: "text-inherit",
};
