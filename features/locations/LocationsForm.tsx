/*
 * Renders the form that creates or edits an office, on top of the general dictionary form.
 * Permissions are checked first, then a new office waits for the company's default country, and
 * after that the fields are shown. Holidays are edited as a list of ids and reach the request body
 * only if the user may write them.
 */
import { useTranslation } from "react-i18next";
import { Navigate } from "react-router";
import { useCan } from "#core/session/useAuth.ts";
import { HolidaysMultiSelectField } from "#features/holidays/public.ts";
import { useProfile } from "#features/profile/public.ts";
import { useCompanyDefault } from "#features/settings/public.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { CountrySelectField } from "#kit/select/CountrySelectField.tsx";
import type { Office } from "./store.ts";

/**
 * Reduces the holiday records of an office to their ids, so records with ids 4 and 7 become [4,
 * 7]; missing holidays become an empty list.
 */
const rows = { empty: { holidays: [] }, of: ({ holidays }: Office) => ({ holidays: (holidays ?? []).map(({ id }) => id) }) };

/** Checks whether the form edits an office that is not the user's own, without permission to do so. */
function useIsForbidden({ mode, item }: RecordFormProps<Office>) {
  const { data: profile } = useProfile();
  const canEditOthers = useCan()("locations.module.other.write");
  if (mode !== "edit" || canEditOthers) return false;
  // Stays false until both the office and the profile are loaded, so nobody is led away too early.
  // With a profile in office 3, editing office 5 gives true.
  return !!item && !!profile && profile.locationId !== item.id;
}

export function LocationsForm(props: RecordFormProps<Office>) {
  const { t } = useTranslation("locations");
  const { value: defaultCountry, isReady } = useCompanyDefault("main.country");
  const can = useCan();
  // Disables the holidays field and also makes toBody drop its value, so a user without this
  // permission sends the other fields alone.
  const canSelectHolidays = can("holidays.module.write");
  const field = (name: string) => ({ name, label: t(`locations:components.form.fieldLabel.${name}`), markDirty: true });
  const isForbidden = useIsForbidden(props);
  if (isForbidden) return <Navigate to={props.section.url} replace />;
  // Editing does not wait for the default. Both early returns have to stay below the hooks, which
  // React needs in the same order on each render.
  if (props.mode === "create" && !isReady) return null;

  return (
    <DictionaryForm
      {...props}
      presets={{ country: defaultCountry }}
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
