import type { Section } from "./section.ts";

type Named = Pick<Section<any>, "namespace" | "name" | "one" | "many">;

// Translation keys that the kit requires from a section. `core/texts/en/sections.ts` contains defaults for all sections,
// and the tests of texts report missing keys.

export const listTexts = ({ namespace, name, one }: Omit<Named, "many">) => ({
  title: `${namespace}:pages.list.pageTitle.${name}`,
  search: `${namespace}:pages.list.inputPlaceholder.search`,
  filter: `${namespace}:pages.list.sidePanelTitle.filter`,
  toggleFilter: `${namespace}:pages.list.tooltip.toggleFilter`,
  resetFilter: `${namespace}:components.filters.buttonLabel.reset`,
  reload: `${namespace}:pages.list.tooltip.reloadList`,
  add: `${namespace}:pages.list.tooltip.add${one}`,
});

/** Returns the translation keys for sorting a dictionary. */
export const orderTexts = ({ namespace }: Pick<Named, "namespace">) => ({
  name: `${namespace}:pages.list.sorting.name`,
  created_at: `${namespace}:pages.list.sorting.createdAt`,
  updated_at: `${namespace}:pages.list.sorting.updatedAt`,
  drag: `${namespace}:pages.list.tooltip.toggleSorting`,
});

/** Returns the translation key of a column's title, which also labels details on phones. */
export const columnTitle = (namespace: string, column: string) => `${namespace}:pages.list.columnTitle.${column}`;

export const recordTexts = ({ namespace }: Pick<Named, "namespace">) => ({
  back: `${namespace}:pages.info.goBackButtonTitle`,
  view: `${namespace}:components.actionMenu.title.view`,
  edit: `${namespace}:components.actionMenu.title.edit`,
  copy: `${namespace}:components.actionMenu.title.copy`,
  delete: `${namespace}:components.actionMenu.title.delete`,
});

export const formTexts = ({ namespace, one, many }: Omit<Named, "name">) => ({
  title: `${namespace}:pages.create.title.add${one}`,
  backToList: `${namespace}:pages.create.buttons.backTo${many}`,
  backToPage: `${namespace}:pages.edit.buttons.backTo${many}`,
});

/** Returns the translation keys of a message, by the name of the request or error. */
export const messageTexts = (namespace: string, name: string) => ({
  title: `${namespace}:module.notification.${name}.title`,
  message: `${namespace}:module.notification.${name}.message`,
});

/** Returns the translation keys of pickers, below `prefix`. */
export const pickerTexts = (prefix: string) => ({
  SingleSelectField: {
    label: `${prefix}.singleSelectField.label`,
    placeholder: `${prefix}.singleSelectField.placeholder`,
    dialogTitle: `${prefix}.singleSelectField.dialogTitle`,
  },
  MultiSelectField: {
    label: `${prefix}.multiSelectField.label`,
    placeholder: `${prefix}.multiSelectField.placeholder`,
  },
});
