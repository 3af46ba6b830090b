/*
 * Edits one field of a block in two stages: a picker for its type, then a collapsible row with the
 * editor for that type. The form value at `type` decides which stage is shown, so setting it is
 * what swaps the picker for the row. `name` is the field's path in the form, and the editors
 * append their own property to it. Whether the row is open is state of the parent, which learns of
 * changes through `toggle`.
 */
import { ChevronDown20Regular } from "@fluentui/react-icons";
import ButtonBase from "@mui/material/ButtonBase";
import { memo } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { inventoryFieldKinds, inventoryFieldTypes, type InventoryFieldType } from "#common/inventoryFields.ts";
import { TypeSelectField } from "#kit/editors/TypeSelectField.tsx";
import { TextOptionsField } from "#kit/editors/TextOptionsField.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { useHasError } from "#kit/form/useFieldState.ts";
import { CurrenciesMultiSelectField } from "#kit/select/CurrenciesSelectField.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { inventoryFieldTypeIcons } from "../../fieldIcons.ts";
import { FieldIconField } from "./FieldIconField.tsx";
import type { FieldValues, OptionValues } from "./values.ts";

/**
 * Prefixes of translation keys: the first for the names of the field types, the second for the
 * texts of this editor.
 */
const [typeTexts, texts] = ["inventory.types:constants.field", "inventory.types:components.fieldsField"];

/**
 * The titles are translation keys rather than texts, so the list can be built once, when the
 * module loads.
 */
const typeButtons = inventoryFieldTypes.map((type) => ({
  type,
  icon: inventoryFieldTypeIcons[type],
  title: `${typeTexts}.${type}`,
  color: "blue",
}));

/**
 * `id` identifies the field to `toggle`, while `name` is its path in the form.
 */
type FieldProps = { id: Id; name: string; isOpen: boolean; toggle: (id: Id, isOpen: boolean) => void };

/** Edits a field of a block, below a row with its name and type. */
export const InventoryTypesBlockFieldsItemField = memo(function InventoryTypesBlockFieldsItemField({ id, name, ...rest }: FieldProps) {
  const { t } = useTranslation("inventory.types");
  const { setValue } = useFormContext();
  // An empty string, as in `newField`, means that no type has been selected yet.
  const type: InventoryFieldType | "" = useWatch({ name: `${name}.type` });
  // `Field` is mounted only with a type, so its lookups of the icon and the editor have a key. No
  // hook may follow this return, because it is skipped or taken depending on the value.
  if (type) return <Field {...{ id, name, type }} {...rest} />;
  function setIconAndExpand(selectedType: string) {
    // The cast relies on `typeButtons`, whose types come from `inventoryFieldTypes`.
    const { icon } = inventoryFieldKinds[selectedType as InventoryFieldType];
    // A type with an icon of its own replaces the "Circle" of a new field. For the others the
    // current icon stays.
    if (icon) setValue(`${name}.icon`, icon);
    // Opens the row that replaces this picker, so that the name can be entered at once.
    rest.toggle(id, true);
  }
  return (
    <TypeSelectField
      name={`${name}.type`}
      columns={5}
      typeButtons={typeButtons}
      alert={t("inventory.types:components.forms.validation.field.type.required")}
      onSelect={setIconAndExpand}
    />
  );
});

/**
 * A period named "From" with the end name "To" gives "From - To". If one of the two is empty,
 * `filter` drops it along with the dash. With nothing left the result is "", for which the row
 * shows the text for unnamed fields.
 */
const titleOf = ({ type, name, payload }: FieldValues) => [name, type === "PERIOD" && payload.dateEndName].filter(Boolean).join(" - ");

function Field({ id, name, type, isOpen, toggle }: FieldProps & { type: InventoryFieldType }) {
  const { t } = useTranslation("inventory.types");
  // Reduces the whole field to a string, so changes that leave the title the same, such as those
  // of options, do not render the row again through this hook.
  const title = useWatch({ name, compute: titleOf });
  // Outlines the row only while it is closed, since the inputs with the errors are not rendered
  // then.
  const hasError = useHasError(name);
  const Icon = inventoryFieldTypeIcons[type];
  // `editors` is declared further down, which works because it is read on render, after the module
  // has been evaluated. Its `Record` type demands an editor for every field type.
  const Editor = editors[type];
  return (
    <div className={`rounded-md border-line-soft ${hasError && !isOpen ? "outline outline-error-line" : "[ul>li+li>div>&]:border-t"}`}>
      <ButtonBase
        aria-expanded={isOpen}
        className="flex h-12 w-full justify-start gap-3 rounded-md px-2 text-left hover:bg-hover"
        onClick={() => toggle(id, !isOpen)}
      >
        <Icon fontSize={20} className="flex-none text-muted" />
        <span className="min-w-0 flex-1 leading-4">
          <OverflowText component="span" className="block font-semibold text-ink">
            {title || t(`${texts}.unnamed`)}
          </OverflowText>
          <span className="block text-xs text-muted">{t(`${typeTexts}.${type}`)}</span>
        </span>
        <ChevronDown20Regular className={`flex-none text-muted transition-transform ${isOpen ? "rotate-180" : ""}`} />
      </ButtonBase>
      {isOpen && (
        <div className="flex flex-col gap-3 pt-1 pb-4 max-sm:-mx-[30px] sm:pl-10">
          <Editor name={name} />
        </div>
      )}
    </div>
  );
}

type EditorProps = { name: string };

/**
 * `label` selects both the text and the pattern of ignored characters, while `property` is the
 * place of the value within the field. They differ for a period, whose "dateStartName" is stored
 * in `name`.
 */
function Name({ name, label = "name", property = "name" }: EditorProps & { label?: string; property?: string }) {
  const { t } = useTranslation("inventory.types");
  return (
    <InputTextField
      name={`${name}.${property}`}
      required
      markDirty
      label={t(`${texts}.fieldLabel.${label}`)}
      ignorePattern={ignoredPatterns[label]}
    />
  );
}
/** The names of a period cannot contain "|", which separates them when stored. */
const ignoredPatterns: Record<string, RegExp> = { dateStartName: /\|/g, dateEndName: /\|/g };

const NameWithIcon = ({ name }: EditorProps) => (
  <div className="grid grid-cols-[80px_minmax(0,1fr)] items-start gap-3 sm:grid-cols-[88px_minmax(0,1fr)] sm:gap-5">
    <FieldIconField name={`${name}.icon`} />
    <Name name={name} />
  </div>
);

/**
 * The error key is the one that `fieldErrors` reports when a field of this type has no options.
 */
const Variants = ({ name }: EditorProps) => (
  <>
    <NameWithIcon name={name} />
    <TextOptionsField
      name={`${name}.options`}
      property="label"
      label={`${texts}.fieldLabel.option`}
      errorKey="inventory.types:components.forms.validation.field.options.min"
    />
  </>
);

/**
 * The two names stay separate in the form. `toFieldBody` joins them into a single name for the
 * request.
 */
const Period = ({ name }: EditorProps) => (
  <div className="grid items-start gap-x-5 gap-y-3 md:grid-cols-2">
    <Name name={name} label="dateStartName" />
    <Name name={name} label="dateEndName" property="payload.dateEndName" />
  </div>
);

/** The available currencies are the options of the field. */
function Price({ name }: EditorProps) {
  const { setValue } = useFormContext();
  // The select works with currency codes and the form with options, so ["EUR", "USD"] is stored as
  // [{ label: "EUR" }, { label: "USD" }]. `setValue` neither marks the form as changed nor
  // validates it by itself, hence both flags.
  const setCurrencies = (codes: string[]) =>
    setValue(
      `${name}.options`,
      codes.map((label) => ({ label })),
      { shouldDirty: true, shouldValidate: true },
    );
  return (
    <>
      <Name name={name} />
      <CurrenciesMultiSelectField
        required
        markDirty
        name={`${name}.options`}
        customGetMultiSelected={(options: OptionValues[]) => options.map(({ label }) => label)}
        preventDefaultOnChange
        preventDefaultOnDelete
        preventDefaultOnClear
        onChange={setCurrencies}
        onClear={() => setCurrencies([])}
      />
    </>
  );
}

/** Editors by field type. */
const editors: Record<InventoryFieldType, (props: EditorProps) => React.ReactNode> = {
  TEXT: NameWithIcon,
  VARIANTS: Variants,
  // Has no icon to choose, like a period and a price.
  DATE: ({ name }) => <Name name={name} label="dateName" />,
  PERIOD: Period,
  PRICE: Price,
};
