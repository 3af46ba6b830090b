/*
 * Creates the five gender page exports from one list and one form: the list gets a renderer for
 * the icon, and the form gets a required icon field.
 */
import { useTranslation } from "react-i18next";
import { genderIcons, type Gender } from "#common/records/gender.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { dictionaryPages } from "#kit/dictionary/dictionaryPages.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { GenderMark } from "./GenderMark.tsx";
import { genders } from "./store.ts";

const rowEnd = ({ icon }: Gender) => <GenderMark icon={icon} fontSize={20} />;

function IconField() {
  const { t } = useTranslation("genders");
  // The option's value is the icon's name, while the label comes from the texts: other gives Other
  // in English. A name added to genderIcons needs a label in each language.
  const options = genderIcons.map((icon) => ({
    value: icon,
    label: t(`genders:components.form.icons.${icon}`),
    icon: <GenderMark icon={icon} fontSize={20} />,
  }));
  return <InputSelectField name="icon" required markDirty label={t("genders:components.form.fieldLabel.icon")} options={options} />;
}

export const { Root, List, Create, View, Edit } = dictionaryPages(genders, {
  List: () => <DictionaryListPage of={genders} rowEnd={rowEnd} />,
  Form: (props) => (
    <DictionaryForm {...props}>
      <IconField />
    </DictionaryForm>
  ),
});
