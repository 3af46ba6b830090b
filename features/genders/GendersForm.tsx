/*
 * Edits a gender with the shared dictionary form and adds a required choice of icon to it.
 */
import { useTranslation } from "react-i18next";
import { genderIcons, type Gender } from "#common/records/gender.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { GenderSymbol } from "./GenderSymbol.tsx";

function IconField() {
  const { t } = useTranslation("genders");
  // Options follow the order of genderIcons. Each name needs a text under form.icons, so male is
  // shown as Male in English beside its symbol.
  const options = genderIcons.map((icon) => ({
    value: icon,
    label: t(`genders:components.form.icons.${icon}`),
    icon: <GenderSymbol icon={icon} fontSize={20} />,
  }));
  return <InputSelectField name="icon" required markDirty label={t("genders:components.form.fieldLabel.icon")} options={options} />;
}

export const GendersForm = (props: RecordFormProps<Gender>) => (
  <DictionaryForm {...props}>
    <IconField />
  </DictionaryForm>
);
