/*
 * Connects a multiple selection of file types to the filters of the shared files list. The form
 * passes changes straight to `updateFilters`, and resetting it returns to an empty selection,
 * which the file manager treats as unfiltered.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { FilterForm } from "#kit/list/FilterForm.tsx";
import { MultiSelectModalField } from "#kit/select/MultiSelectModalField.tsx";
import { useFilesPage } from "./FilesModule.tsx";

const texts = "files:components.typesMultiSelectField";
/**
 * Each id is both the value stored in the filter and the last part of a text key, so a new type
 * also needs a text in each language.
 */
const types = ["application", "audio", "text", "video", "image", "font"];
/**
 * Kept outside the component so that each render passes the same object as the default.
 */
const none = { types: [] as string[] };

/** Filters files by type. */
export function FilesFilters() {
  const { t } = useTranslation("files");
  const { filters, updateFilters } = useFilesPage().list;
  // The names are translated again only when `t` changes, for example with the language.
  const list = useMemo(() => types.map((id) => ({ id, name: t(`${texts}.${id}`) })), [t]);
  return (
    <FilterForm
      filters={filters}
      onChange={updateFilters}
      defaultValues={none}
      resetLabel={t("files:components.filters.buttonLabel.reset")}
      className="p-4"
    >
      {({ remain }) => (
        <MultiSelectModalField
          variant="standard"
          fieldName="types"
          label={t(`${texts}.label`)}
          placeholder={t(`${texts}.placeholder`)}
          list={list}
          // with `maxWithSelected`, `remain` is the number of types that can be added to the selected ones
          max={remain}
          maxWithSelected
          disabledIfNoMax
          fullWidthOptions
          disableSortButton
          // the order cannot be changed
          onSort={() => {}}
          getChipsInfo={(ids) => list.filter(({ id }) => ids.includes(id))}
        />
      )}
    </FilterForm>
  );
}
