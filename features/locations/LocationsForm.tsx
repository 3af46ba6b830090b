import { useTranslation } from "react-i18next";
import { Navigate } from "react-router";
import { useCan } from "#core/session/useAuth.ts";
import { HolidaysMultiSelectField } from "#features/holidays/public.ts";
import { useProfile } from "#features/profile/public.ts";
import { useDefaultSetting } from "#features/settings/public.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { CountrySelectField } from "#kit/select/CountrySelectField.tsx";
import type { Office } from "./store.ts";

const rows = { empty: { holidays: [] }, of: ({ holidays }: Office) => ({ holidays: (holidays ?? []).map(({ id }) => id) }) };

/** Returns whether the user may edit only their own office and this is another one, once the profile is loaded. */
function useIsOtherOffice({ mode, item }: RecordFormProps<Office>) {
  const { data: profile } = useProfile();
  const canChangeAll = useCan()("locations.module.other.write");
  return mode === "edit" && !!item && !!profile && profile.locationId !== item.id && !canChangeAll;
}

export function LocationsForm(props: RecordFormProps<Office>) {
  const { t } = useTranslation("locations");
  // a new office is in the company's country by default
  const { value: country, isReady } = useDefaultSetting("main.country");
  const can = useCan();
  const canSelectHolidays = can("holidays.module.write");
  const field = (name: string) => ({ name, label: t(`locations:components.form.fieldLabel.${name}`), markDirty: true });
  if (useIsOtherOffice(props)) return <Navigate to={props.section.url} replace />;
  if (props.mode === "create" && !isReady) return null;

  return (
    <DictionaryForm
      {...props}
      presets={{ country }}
      rows={rows}
      toBody={({ holidays, ...values }) => (holidays && canSelectHolidays ? { ...values, holidays } : values)}
    >
      <CountrySelectField {...field("country")} required className="md:col-start-1" />
      <InputTextField {...field("city")} />
      <InputTextField {...field("postalCode")} />
      <InputTextField {...field("address")} className="md:col-span-3" />
      {can("holidays.module.read") && (
        <div className="md:col-span-3">
          <HolidaysMultiSelectField markDirty fullWidthOptions disabled={!canSelectHolidays} />
        </div>
      )}
    </DictionaryForm>
  );
}
