/*
 * Renders one form control for a field of an item type, chosen by the field's type through a
 * lookup table. Each control receives the field's definition and the path of its row in the form,
 * and binds its inputs to the `value`, `endDate` or `selectedOption` under that path. The inputs
 * keep their values in the form; only the price control has state of its own, for a currency that
 * is no longer offered.
 */
import InputAdornment from "@mui/material/InputAdornment";
import { useState, type ComponentType } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { splitPeriod, type InventoryFieldType } from "#common/inventoryFields.ts";
import { DateField } from "#kit/form/DateField.tsx";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import type { BlockField } from "../../blocks.ts";
import { fieldIconOf } from "../../fieldIcons.ts";

export type FieldProps = {
  field: BlockField;
  /** Path of the field's values in the form: "fields.<id>". */
  path: string;
};

/**
 * The form stores the id of an option, while the label is only shown.
 */
const optionsOf = ({ options }: BlockField) => options.map(({ id, label }) => ({ value: id, label }));

function renderIcon(field: BlockField) {
  // The constant is capitalized because JSX treats a lowercase tag as an HTML element.
  const Icon = fieldIconOf(field);
  return (
    <InputAdornment position="start">
      <Icon fontSize={16} />
    </InputAdornment>
  );
}

const Text = ({ field, path }: FieldProps) => (
  <InputTextField name={`${path}.value`} label={field.name} markDirty InputProps={{ startAdornment: renderIcon(field) }} />
);

const Variants = ({ field, path }: FieldProps) => (
  <InputSelectField
    name={`${path}.selectedOption`}
    label={field.name}
    markDirty
    isClearable
    options={optionsOf(field)}
    InputProps={{ startAdornment: renderIcon(field) }}
  />
);

const Day = ({ field, path }: FieldProps) => <DateField name={`${path}.value`} label={field.name} markDirty allowClear />;

/** Edits the first and last day. The name of the field contains a label for each. */
function Period({ field, path }: FieldProps) {
  // The order matters: the index of a path also picks its label, so the start comes first in both
  // lists.
  const datePaths = [`${path}.value`, `${path}.endDate`] as const;
  const labels = splitPeriod(field.name);
  return (
    <div className="grid items-start gap-x-4 gap-y-5 md:col-span-2 md:grid-cols-2">
      {datePaths.map((name, index) => (
        <DateField
          key={name}
          name={name}
          label={labels[index]}
          markDirty
          allowClear
          // also validates the other date, since an error can concern their order
          trigger={datePaths.filter((other) => other !== name)}
        />
      ))}
    </div>
  );
}

function Price({ field, path }: FieldProps) {
  const { t } = useTranslation("core");
  // Watching the selection renders the control again when another currency is picked, so that a
  // former one is noticed.
  const selectedId: unknown = useWatch({ name: `${path}.selectedOption` });
  const selectedFormer = field.formerCurrencies?.find(({ id }) => id === selectedId);
  // stays available after the user has selected another currency
  const [former, setFormer] = useState(selectedFormer);
  // Setting state while rendering makes React render again at once. The comparison of ids ends
  // this after one extra pass, since `former` then equals the selected currency.
  if (selectedFormer && selectedFormer.id !== former?.id) setFormer(selectedFormer);
  // With USD on offer and EUR selected as a former currency, the list is USD, EUR. It keeps both
  // after a switch to USD, because `former` is not reset.
  const options = [...optionsOf(field), ...(former ? [{ value: former.id, label: former.label }] : [])];
  // A former currency counts too, so a price with one current and one former currency can still be
  // changed.
  const hasOneCurrency = options.length === 1;
  return (
    <div className="grid grid-cols-[minmax(0,1fr)_112px] items-start gap-x-2">
      <InputNumberField name={`${path}.value`} label={field.name} markDirty isMoney InputProps={{ inputProps: { min: 0, step: 0.1 } }} />
      <InputSelectField
        name={`${path}.selectedOption`}
        label={t("core:components.currenciesSelectField.label")}
        markDirty
        options={options}
        disableArrow={hasOneCurrency}
        InputProps={{ readOnly: hasOneCurrency }}
      />
    </div>
  );
}

/** Form controls by field type. */
export const fieldControls: Record<InventoryFieldType, ComponentType<FieldProps>> = {
  TEXT: Text,
  VARIANTS: Variants,
  DATE: Day,
  PERIOD: Period,
  PRICE: Price,
};
