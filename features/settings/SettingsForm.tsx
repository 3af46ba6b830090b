/*
 * Defines the form for the company's name, time zone, currency and country. `useSettingsForm` gets
 * the mapping to setting keys, the empty values and the schema, and returns the form that
 * `SettingsPane` shows with its save button. Each field sits in a frame that lights up when the
 * settings search matches its label.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { matchesSearch } from "#core/lib/search.ts";
import { useCan } from "#core/session/useAuth.ts";
import { HighlightFrame } from "#kit/feedback/HighlightFrame.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { RequiredFieldsInfo } from "#kit/form/RequiredFieldsInfo.tsx";
import { CountrySelectField } from "#kit/select/CountrySelectField.tsx";
import { CurrenciesSelectField } from "#kit/select/CurrenciesSelectField.tsx";
import { TimeZoneSelectField } from "#kit/select/TimeZoneSelectField.tsx";
import { settingsMainKeywords } from "./constants.ts";
import { SettingsPane } from "./SettingsPane.tsx";
import { useSettingsForm } from "./useSettingsForm.ts";

const texts = "settings:components.form";
/**
 * Accepts an empty string, so these settings may be left blank.
 */
const optional = v.pipe(v.string(), v.trim());
/**
 * The name is trimmed before it is measured, so spaces at either end do not count towards the 190
 * characters.
 */
const schema = v.object({
  name: v.pipe(
    v.string(),
    v.trim(),
    v.nonEmpty(`${texts}.validation.companyName.required`),
    v.maxLength(190, `${texts}.validation.companyName.max`),
  ),
  timezone: optional,
  currency: optional,
  country: optional,
});

/**
 * Maps each form field to its setting key. The field names have to agree with those in `empty`, in
 * the schema and in the `name` props below.
 */
const keys = { name: "main.name", timezone: "main.timezone", currency: "main.currency", country: "main.country" };
const empty = { name: "", timezone: "", currency: "", country: "" };

/** Edits the company's main settings, such as its name and time zone. */
export function SettingsForm({ search = "" }: { search?: string }) {
  const { t } = useTranslation("settings");
  const canWrite = useCan()("settings.main.write");
  const form = useSettingsForm({ keys, empty, schema });
  // Shared by all four fields. Users without write permission see the values but can't edit them.
  const field = { disabled: !canWrite, markDirty: true };

  // `keyword` is a key of `settingsMainKeywords`, not a field name, and the two can differ: the
  // field `timezone` belongs to the keyword `timeZone`.
  const withHighlight = (keyword: keyof typeof settingsMainKeywords, children: ReactNode) => (
    <HighlightFrame show={matchesSearch(search, [settingsMainKeywords[keyword]], t)}>{children}</HighlightFrame>
  );
  return (
    <SettingsPane form={form} canWrite={canWrite}>
      {withHighlight("name", <InputTextField {...field} name="name" label={t(`${texts}.fieldLabel.name`)} required />)}
      {withHighlight("timeZone", <TimeZoneSelectField {...field} name="timezone" />)}
      {withHighlight("currency", <CurrenciesSelectField {...field} name="currency" />)}
      {withHighlight("country", <CountrySelectField {...field} name="country" label={t(`${texts}.fieldLabel.country`)} />)}
      <RequiredFieldsInfo />
    </SettingsPane>
  );
}
