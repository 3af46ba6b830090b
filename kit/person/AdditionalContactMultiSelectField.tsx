/*
 * Offers the contact types as a multiple choice, stored under `contactType` unless the caller
 * passes another name. The options reuse the translations of `AdditionalContactSelectField`, so
 * both fields name the types alike.
 */
import { useTranslation } from "react-i18next";
import { contactTypeOptions } from "#core/constants/options.ts";
import type { MultiSelectFieldOptions } from "../select/fieldOptions.ts";
import { MultiSelectModalField } from "../select/MultiSelectModalField.tsx";

const texts = "core:components.additionalContactMultiSelectField";

type AdditionalContactMultiSelectFieldProps = MultiSelectFieldOptions & { name?: string };

/** Filter by types of contacts. */
export function AdditionalContactMultiSelectField({ name = "contactType", ...props }: AdditionalContactMultiSelectFieldProps) {
  const { t } = useTranslation("core");
  const list = contactTypeOptions.map(({ id }) => {
    const label = t(`core:components.additionalContactSelectField.contactType.${id}`);
    return { id: id as string, name: label, label };
  });
  // A label or placeholder from the caller takes precedence over the translation, whereas the list
  // and the chips are fixed here. An id that matches no type gives an undefined chip.
  return (
    <MultiSelectModalField
      {...props}
      fieldName={name}
      label={props.label ?? t(`${texts}.label`)}
      placeholder={props.placeholder ?? t(`${texts}.placeholder`)}
      list={list}
      getChipsInfo={(ids) => ids.map((id) => list.find((kind) => kind.id === id))}
    />
  );
}
