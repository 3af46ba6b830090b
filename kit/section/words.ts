import type { Section } from "./section.ts";

type Named = Pick<Section<any>, "words" | "name" | "one" | "many">;

// Translation keys that the kit requires from a section. `core/texts/en/sections.ts` contains defaults for all sections,
// and the tests of texts report missing keys.

export const listTexts = ({ words, name, one }: Omit<Named, "many">) => ({
  title: `${words}:pages.list.pageTitle.${name}`,
  search: `${words}:pages.list.inputPlaceholder.search`,
  filter: `${words}:pages.list.sidePanelTitle.filter`,
  toggleFilter: `${words}:pages.list.tooltip.toggleFilter`,
  resetFilter: `${words}:components.filters.buttonLabel.reset`,
  reload: `${words}:pages.list.tooltip.reloadList`,
  add: `${words}:pages.list.tooltip.add${one}`,
});

/** Returns the translation keys for sorting a dictionary. */
export const orderTexts = ({ words }: Pick<Named, "words">) => ({
  name: `${words}:pages.list.sorting.name`,
  created_at: `${words}:pages.list.sorting.createdAt`,
  updated_at: `${words}:pages.list.sorting.updatedAt`,
  drag: `${words}:pages.list.tooltip.toggleSorting`,
});

/** Returns the translation key of a column's title, which also labels details on phones. */
export const columnTitle = (words: string, column: string) => `${words}:pages.list.columnTitle.${column}`;

export const recordTexts = ({ words }: Pick<Named, "words">) => ({
  back: `${words}:pages.info.goBackButtonTitle`,
  view: `${words}:components.actionMenu.title.view`,
  edit: `${words}:components.actionMenu.title.edit`,
  copy: `${words}:components.actionMenu.title.copy`,
  delete: `${words}:components.actionMenu.title.delete`,
});

export const formTexts = ({ words, one, many }: Omit<Named, "name">) => ({
  title: `${words}:pages.create.title.add${one}`,
  backToList: `${words}:pages.create.buttons.backTo${many}`,
  backToPage: `${words}:pages.edit.buttons.backTo${many}`,
});

/** Returns the translation keys of a message, by the name of the request or error. */
export const messageTexts = (words: string, name: string) => ({
  title: `${words}:module.notification.${name}.title`,
  message: `${words}:module.notification.${name}.message`,
});

/** Returns the translation keys of pickers, below `place`. */
export const pickerTexts = (place: string) => ({
  SingleSelectField: {
    label: `${place}.singleSelectField.label`,
    placeholder: `${place}.singleSelectField.placeholder`,
    dialogTitle: `${place}.singleSelectField.dialogTitle`,
  },
  MultiSelectField: {
    label: `${place}.multiSelectField.label`,
    placeholder: `${place}.multiSelectField.placeholder`,
  },
});
