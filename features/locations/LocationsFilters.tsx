import { useTranslation } from "react-i18next";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { CountrySelectField } from "#kit/select/CountrySelectField.tsx";

function CityField() {
  const { t } = useTranslation("locations");
  const text = (name: string) => t(`locations:components.filters.${name}.city`);
  return <InputTextField name="city" variant="standard" label={text("inputLabel")} placeholder={text("placeholder")} />;
}
export const filters = {
  empty: { country: "", city: "" },
  fields: () => (
    <>
      <CountrySelectField variant="standard" />
      <CityField />
    </>
  ),
};
