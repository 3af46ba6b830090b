import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { TagApplication } from "#common/records/tag.ts";
import type { MultiSelectFieldOptions } from "#kit/select/fieldOptions.ts";
import { MultiSelectModalField } from "#kit/select/MultiSelectModalField.tsx";

const texts = "tags:components.tagsApplicationSelectField";
/** Types of records that users can select. Evaluations and questions can have tags too, but are not offered. */
const selectableTypes: TagApplication[] = ["users", "candidates"];

/** Selects the types of records for which a tag is offered. */
export function TagsApplicationSelectField({ name = "applications", ...props }: MultiSelectFieldOptions & { name?: string }) {
  const { t } = useTranslation("tags");
  const list = useMemo(() => selectableTypes.map((id) => ({ id, name: t(`${texts}.${id}`) })), [t]);
  return (
    <MultiSelectModalField
      disableSortButton
      // without a handler, the dialog would sort the options by name
      onSort={() => {}}
      {...props}
      fieldName={name}
      label={props.label ?? t(`${texts}.label`)}
      placeholder={props.placeholder ?? t(`${texts}.placeholder`)}
      list={list}
      getChipsInfo={(ids) => list.filter(({ id }) => ids.includes(id))}
    />
  );
}
